# The shop stays open over midnight: the new day's gift comes by itself, and the old one is not sold twice.
save saves/shopper.json
clock 2026-03-02T23:59:40
advance 3
tap ButtonShop
advance 1
tap UIItem_Shop2/Buy
advance 2
print save /Energy
expect 110
print objects UIItem_Shop2/Left
expect "More tomorrow"
advance 20
print objects UIItem_Shop2/Left
expect "1 left"
tap UIItem_Shop2/Buy
advance 2
print save /Energy
expect 120
back
advance 1
# An advertisement is watched to its end, or nothing is given.
tap Energy/Counter
advance 1
tap Ads/Buy
back
advance 1
picture shop_ad.png
advance 40
back
advance 2
print save /Energy
expect 140
# Nothing but the garden is left.
print objects BuyEnergy
expect ""
print objects ButtonShop
expect ButtonShop
