/** Encrypts the logs that go along with feedback in development; only the tests can open them. */
export const feedbackLogKey = `-----BEGIN PUBLIC KEY-----
MIIBojANBgkqhkiG9w0BAQEFAAOCAY8AMIIBigKCAYEA8/WXBtlOUy11kEXLzOYp
vK4OkiMOPNUWULAGH9kZSDuFEENCpm6Cv7gl3DuG4Qg7M2eSgekNkFGcteG5x1d0
VhjhU3r4BIZpsl8O4NQHguvg72HyafPP0jI5Rz2uAnMFh4nhf1oBeSXUZ7J5dnT5
22vwWQOcpTISEPduX4kQttulAvqOCzkWuZAl1NoL7Flgw4Y4yuY+6PrGS/WbA+tm
hMuAn82kM72G9VSXaRK0dFcfhMPmWJHXj3Mju8pkMHLkIcpmiJS/UcCFU7KUwNfr
5sHj1tw/Hyb8AcYkXMWiLCxZoehQZaqr8mvJ0IAMaUm4E6/JdxclfRKnAvKXvkZk
LDa3lK46WafFu2Mgxokf2SoYleJjCkBcnEd8VUXABm5/lTtg/I4XGy1bRmeGz7n6
HBSm4qlSg17Opsn2YRhgVexbN2TYjgsi7O0cySr0y5yfJ0lM7hme7NdkLe845b/n
jV2y+Drl6aUSlzVzOlqTRRfuqgqNZCqiGf1oF2F60cx3AgMBAAE=
-----END PUBLIC KEY-----`;
