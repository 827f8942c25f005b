import { type Model, number, paintText, slabFunctions } from './clay';

const SHAPES = `
float ellipsoid(vec3 p,vec3 r){float a=length(p/r),b=length(p/(r*r));return a<.001?-min(r.x,min(r.y,r.z)):a*(a-1.)/b;}
float rollOf(vec3 p,vec3 a,vec3 b,float r,float s){vec3 q=p-a,e=b-a;float h=clamp(dot(q,e)/dot(e,e),0.,1.);return length(q-e*h)-mix(r,s,h);}
float bentOf(vec3 p,vec3 a,vec3 o,vec3 b,float r,float s){
  float d=1e9;vec3 c=a;
  for(int i=1;i<=8;i++){float t=float(i)/8.;vec3 n=mix(mix(a,o,t),mix(o,b,t),t);vec3 e=n-c,q=p-c;float h=clamp(dot(q,e)/dot(e,e),0.,1.);
    d=min(d,length(q-e*h)-mix(r,s,t-.125+h*.125));c=n;}
  return d;}
float blockOf(vec3 p,vec3 h,float r){vec3 q=abs(p)-h+r;return length(max(q,0.))+min(max(q.x,max(q.y,q.z)),0.)-r;}
float extrude(float d,float z){return min(max(d,z),0.)+length(max(vec2(d,z),0.));}
float coinOf(vec3 p,float r,float h,float e){return extrude(length(p.xy)-r+e,abs(p.z)-h+e)-e;}
float ringOf(vec3 p,float r,float t){return length(vec2(length(p.xy)-r,p.z))-t;}
float coneOf(vec3 p,float h,float a,float b,float e){
  vec2 q=vec2(length(p.xz),-p.y);h-=e;a-=e;b-=e;
  vec2 k1=vec2(b,h),k2=vec2(b-a,2.*h);
  vec2 ca=vec2(q.x-min(q.x,(q.y<0.)?a:b),abs(q.y)-h);
  vec2 cb=q-k1+k2*clamp(dot(k1-q,k2)/dot(k2,k2),0.,1.);
  return ((cb.x<0.&&ca.y<0.)?-1.:1.)*sqrt(min(dot(ca,ca),dot(cb,cb)))-e;}
float starOf(vec3 p,float n,float o,float i,float h,float e){
  float w=3.14159265/n,a=mod(atan(p.x,-p.y)+w,2.*w)-w;
  vec2 q=length(p.xy)*vec2(cos(a),abs(sin(a)));
  vec2 t=vec2(o,0.),b=i*vec2(cos(w),sin(w)),f=b-t,g=q-t;
  float d=length(g-f*clamp(dot(g,f)/dot(f,f),0.,1.));
  return extrude(d*sign(f.x*g.y-f.y*g.x)*-1.+e,abs(p.z)-h+e)-e;}
void edge(vec2 p,vec2 a,vec2 b,inout float d,inout float s){
  vec2 e=a-b,w=p-b;vec2 c=w-e*clamp(dot(w,e)/dot(e,e),0.,1.);d=min(d,dot(c,c));
  bvec3 k=bvec3(p.y>=b.y,p.y<a.y,e.x*w.y>e.y*w.x);if(all(k)||all(not(k)))s=-s;}
vec3 sector(vec3 p,float n){float w=3.14159265/n,a=mod(atan(p.x,-p.y)+w,2.*w)-w;return vec3(length(p.xy)*vec2(sin(a),-cos(a)),p.z);}
float join(float a,float b,float k){float h=max(k-abs(a-b),0.)/k;return min(a,b)-h*h*k*.25;}
`;

const NOISE = `
float hash(vec3 p){p=fract(p*.3183099+.1);p*=17.;return fract(p.x*p.y*p.z*(p.x+p.y+p.z));}
float noise(vec3 x){vec3 i=floor(x),f=fract(x);f=f*f*(3.-2.*f);
  return mix(mix(mix(hash(i),hash(i+vec3(1,0,0)),f.x),mix(hash(i+vec3(0,1,0)),hash(i+vec3(1,1,0)),f.x),f.y),
    mix(mix(hash(i+vec3(0,0,1)),hash(i+vec3(1,0,1)),f.x),mix(hash(i+vec3(0,1,1)),hash(i+vec3(1,1,1)),f.x),f.y),f.z);}
`;

/** What fingers leave in clay: shallow dents everywhere, the lines of a thumb here and there. */
const TOUCH = `
float touched(vec3 p){
  float dents=noise(p*TOUCH*.055)*2.6+noise(p*TOUCH*.13+7.)*1.1+noise(p*TOUCH*.33)*.28;
  float thumb=smoothstep(.56,.7,noise(p*TOUCH*.03+31.));
  vec3 q=p*TOUCH-vec3(40.,20.,0.)*floor(noise(p*TOUCH*.012)*5.);
  return (dents+thumb*.16*sin(length(q.xy+noise(q*.07)*14.)*1.15))/TOUCH;}
`;

/** Adds one lump after the other to the distance, and notes whose surface is the nearest. */
const distanceText = (model: Model): string =>
  model
    .map(({ field, melt }, index) => {
      const merged = melt ? `join(d,e,${number(melt)})` : 'min(d,e)';
      return `e=${field('p')};if(e<d)s=${index};d=${merged};`;
    })
    .join('\n');

const surfaceText = (model: Model): string =>
  model
    .map(({ paint, gloss, part }, index) => `if(s==${index}){m=${paintText(paint, 'p')};g=${number(gloss)};w=${part};}`)
    .join('\n');

export interface ClayLook {
  /** Depth of the room that the model stands in, half to the front and half to the back. */
  readonly depth: number;
  /** Size of finger marks against a figure of 300. */
  readonly touch: number;
}

export const VERTEX = '#version 300 es\nin vec2 at;void main(){gl_Position=vec4(at,0.,1.);}';

/** A fragment shader that photographs a model: straight light from the upper left, a bright room, snow below. */
/**
 * A fragment shader that photographs a model: straight light from the upper left, a bright room, snow below.
 * One loop feels its way for the view, the normal, the crevices and the shadow in turn: with the model's text in it once
 * instead of four times, software drivers compile it in a second instead of minutes.
 */
export function fragmentText(model: Model, { depth, touch }: ClayLook): string {
  const distance = distanceText(model);
  return `#version 300 es
precision highp float;precision highp int;
uniform vec4 view;uniform ivec2 wanted;uniform int zero,grid;out vec4 result;
const float TOUCH=${number(touch)},DEPTH=${number(depth)};
const vec3 LIGHT=normalize(vec3(-.5,-.78,.72)),LOOK=normalize(vec3(0.,.17,-1.));
${SHAPES}${slabFunctions()}${NOISE}${TOUCH}
float map(vec3 p,out int s){float d=1e6,e;s=0;
${distance}
return d;}
void dress(vec3 p,int s,out vec3 m,out float g,out int w){m=vec3(1.);g=.3;w=0;
${surfaceText(model)}
}
vec4 photograph(vec2 at){
  vec3 o=vec3(at,0.)+LOOK*DEPTH*.5/LOOK.z,p=o,n=vec3(0.),q=o,e=vec3(0.);
  float t=0.,ao=0.,scale=1.,h=0.,near=1.;int phase=0,k=0,s=0,id=0;
  for(int i=zero;i<160;i++){
    float d=map(q,id);
    if(phase==0){
      if(d<.12||(i>110&&d<.6)){p=q;s=id;phase=1;}
      else{t+=d*.86;q=o+LOOK*t;if(t>DEPTH*1.05||i>110)return vec4(0.);}
    }else if(phase==1){n+=e*d;k++;if(k==4){n=normalize(n);phase=2;k=0;}}
    else if(phase==2){ao+=(h-d)*scale;scale*=.62;k++;if(k==5){phase=3;t=2.5;}}
    else{near=min(near,.5+.5*d/(.16*t));t+=clamp(d,2.,22.);if(near<0.||t>DEPTH)break;}
    if(phase==1){e=.5773*(2.*vec3((((k+3)>>1)&1),((k>>1)&1),(k&1))-1.);q=p+e*.7;}
    else if(phase==2){h=2.+float(k*k)*2.6;q=p+n*h;}
    else if(phase==3)q=p+n*1.5+LIGHT*t;
  }
  near=clamp(near,0.,1.);ao=clamp(1.-ao*.03,0.,1.);
  vec3 m;float g;int w;dress(p,s,m,g,w);
  if(wanted.x>=0&&(w<wanted.x||w>wanted.y))return vec4(0.);
  vec2 z=vec2(1.1/TOUCH,0.);float b=touched(p);
  vec3 slope=vec3(touched(p+z.xyy)-b,touched(p+z.yxy)-b,touched(p+z.yyx)-b)/z.x;
  vec3 f=normalize(n-(slope-dot(slope,n)*n)*.62*(1.-g*.55));
  float lit=clamp((dot(f,LIGHT)+.28)/1.28,0.,1.),shade=mix(near*near*(3.-2.*near),1.,.12);
  m*=.93+.14*noise(p*TOUCH*.05+3.);
  vec3 key=vec3(1.05,.985,.9)*2.35*lit*shade;
  vec3 sky=mix(vec3(.62,.52,.5),vec3(.78,.86,1.),.5-.5*f.y)*(.62+.2*f.z)*ao;
  vec3 glow=m*vec3(1.,.5,.36)*(1.-shade*lit)*.22*ao;
  vec3 c=m*(key*.36+sky*.78)+glow*m;
  float shine=pow(max(dot(reflect(LOOK,f),LIGHT),0.),mix(7.,42.,g))*mix(.05,.55,g*g)*shade;
  float rim=pow(1.-max(dot(f,-LOOK),0.),3.5);
  c+=shine*vec3(1.,.97,.9)+rim*vec3(.75,.85,1.)*(.05+.14*clamp(-f.y+.2,0.,1.))*ao;
  c=c*(1.+c*.12)/(1.+c*.34);
  return vec4(pow(clamp(c*1.12,0.,1.),vec3(1./2.2)),1.);}
void main(){
  vec4 all=vec4(0.);
  for(int i=zero;i<grid*grid;i++){
    vec2 o=(vec2(i%grid,i/grid)+.5)/float(grid);vec2 q=vec2(gl_FragCoord.x,view.w-gl_FragCoord.y)+vec2(o.x-.5,o.y-.5);
    vec4 c=photograph(q/view.z+view.xy);all+=vec4(c.rgb*c.a,c.a);}
  result=all/float(grid*grid);}`;
}
