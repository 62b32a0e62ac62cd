# The game starts without a network. When that is back, letters and friends are there by themselves.
server village
server fault * refused
save saves/letters.json
advance 6
tap Setting/Button
advance 1
print objects Names/Player
expect "UID 0"
back
advance 1
tap ButtonFriends
advance 1
tap Dialog/Panel/ButtonOK
advance 1
server fault * none
advance 30
print serversave /Gold
expect 100
tap ButtonMailBox
advance 1
print objects Title
expect Coins from the market
back
advance 1
tap ButtonFriends
advance 1
print objects SetNickname/Panel/Next
expect Next
