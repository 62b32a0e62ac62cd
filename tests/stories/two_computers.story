# One game, linked to an account, on two computers. Whoever plays in turns is never asked which of them goes on.
server village
device home
save saves/two_computers.json
advance 4
tap Setting/Button
advance 1
tap Link/Button
advance 2
tap LinkSuccess/Panel/ButtonOK
advance 8
device laptop
save saves/two_computers.json
advance 4
tap Setting/Button
advance 1
tap Link/Button
advance 2
tap LinkSuccess/Panel/ButtonOK
advance 8
# At home something is furnished, and the window is minimised and stays so.
device home
advance 8
tap IconActivated
advance 3
tap IconActivated
advance 1
tap UIObjects/Panel/Buy
advance 3
pause
advance 1
print serversave /Exp
expect 7
# The laptop goes on from there. Friends' gifts are taken, and a name is given.
device laptop
advance 8
print save /Exp
expect 7
tap ButtonFriends
advance 2
type Ada
enter
advance 1
enter
advance 3
tap MyList/TakeAll
advance 5
device home
advance 8
print save /FriendsData/CurrentPresentCount
expect 2
print save /ProfileData/NickName
expect Ada
# The laptop travels, and something is furnished there. At home a letter is taken meanwhile.
device laptop
server fault * refused
advance 8
tap IconActivated
advance 1
tap UIObjects/Panel/Buy
advance 3
server fault * none
device home
advance 8
tap ButtonMailBox
advance 1
tap MailRow/Card/Take
advance 5
# The player went on in both: only he knows which one he wants.
device laptop
advance 8
print objects SaveChoice
expect SaveChoice
