# A visit to the market stall, with fingers.
save saves/shopper.json
clock 2026-03-02T10:00:00
advance 3
tap ButtonShop
advance 1
picture shop.png
print objects Tag/Word
expect Sale
# The gift of the day is free, and there is one. Two quick taps make no second one.
tap UIItem_Shop2/Buy
tap UIItem_Shop2/Buy
advance 2
print save /Energy
expect 110
print objects Left
expect "More tomorrow"
# An offer for money says that nothing is sold for money, and asks.
tap UIItem_ShopLimitedTime/Buy
advance 1
picture shop_present.png
back
advance 1
print save /Jewel
expect 200
tap UIItem_ShopLimitedTime/Buy
advance 1
tap Request/Panel/ButtonOK
advance 2
print save /Jewel
expect 320
print save /Shop/IsPayUser
expect false
back
advance 1
# Energy for diamonds, from its counter.
tap Energy/Counter
advance 1
picture buy_energy.png
tap Offers/Energy/Buy
advance 2
print save /Jewel
expect 310
print save /Energy
expect 310
restart
advance 3
print save /Jewel
expect 310
