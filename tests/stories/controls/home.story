# At home, where the shop and the friends are open by now.
save ../saves/shopper.json
advance 4
