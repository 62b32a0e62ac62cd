# A day of the first workshop: it has what it asked for, works while the game is closed, and gives its goods once.
save saves/gardener.json
clock 2026-03-02T10:00:00
advance 5
back
advance 1
tap ButtonFlowerBoard
advance 5
tap OK
advance 2
tap Factory0/Wish/HandIn
advance 2
# Another pair lies there, and is not taken while it works.
print objects Factory0/Wish/HandIn
expect ""
restart
clock 2026-03-02T10:01:00
advance 6
tap ButtonFlowerBoard
advance 5
print objects Factory0/TimeSkip
expect TimeSkip
# Whoever sets his clock back waits longer; the goods are there all the same.
clock 2026-03-02T09:00:00
advance 1
print objects Factory0/Take
expect ""
tap ButtonLobby
advance 4
clock 2026-03-02T10:40:00
advance 1
tap ButtonFlowerBoard
advance 5
tap Factory0/Take
advance 2
print board
expect Flower_mysterypouch_
# Paid with diamonds, the second workshop opens, and wishes for the same as the first one did.
tap Factory1/Unlock
advance 2
print save /Jewel
expect 220
print save /FlowerGardenLocal/2/1/4
expect Flower_Water_03
# A flower comes out of its pot, and another stack changes places.
tap FlowerBasketButton
advance 1
drag 88,600 160,490
advance 1
print save /FlowerGardenLocal/1/1/7
expect Flower_tulip_04
drag 160,490 307,600
advance 1
print save /FlowerGardenLocal/1/1/3
expect 10
tap 233,600
advance 1
print save /FlowerGardenLocal/1/1/2
expect 9
back
advance 1
print board
expect Flower_lily_05
# Another goes in without a drag.
tap c7r7
advance 1
tap IntoBasket
advance 1
print save /FlowerGardenLocal/1/1/7/2
expect 3
print objects IntoBasket
expect ""
