# One gift was taken already, and there is money for all the rest.
save ../saves/shopper.json
advance 4
tap ButtonShop
advance 1
tap UIItem_Shop2/Buy
advance 2
