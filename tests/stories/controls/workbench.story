# Customers whose wishes are open, and nothing selected.
save ../saves/shopper.json
advance 4
tap BoardButton
advance 3
