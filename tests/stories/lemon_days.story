# The lemon tree fruits for three days. The player hears of it at home, and goes there at once.
save saves/orchard.json
clock 2026-03-02T10:00:00
advance 6
# Seven things can be won.
print objects Prizes/Rewards/R7
expect R7
print objects Prizes/Rewards/R8
expect ""
tap ButtonGo
advance 4
drag c4r3 c4r4
advance 1
print board
expect LemonTree_04
print save /EventDataLocal/Quest/Opened
expect 1000
# Its own guests stand above the board, and its own bag of prizes lies below.
print objects Customer_1000
expect Customer
tap EventBasket
advance 1
picture lemon_days.png
back
advance 1
# Its shop begins with the tree's own goods.
tap LemonShopButton
advance 1
print objects UIItem_ShopExpandEventBoard/Buy
expect Buy
back
advance 1
print save /EventDataLocal/EndTime
expect 2026-03-05T10:00
# It goes on after an end of the game, with the same end, and is announced only once.
restart
advance 6
print save /EventDataLocal/EndTime
expect 2026-03-05T10:00
tap ButtonEventBoard
advance 4
print board
expect LemonTree_04
# The time runs out while he plays: he is led home, and what he won lies there.
clock 2026-03-05T10:00:05
advance 6
print objects EventLevel/Panel/ButtonGet
expect ButtonGet
