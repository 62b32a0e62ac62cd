# Whoever taps quickly pays for what he saw, and for nothing that came under his finger.
save saves/out_of_energy.json
advance 4
tap BoardButton
advance 2
drag c4r4 c4r6
advance 0.5
drag c4r6 c4r5
advance 0.5
drag c4r5 c6r5
advance 0.5
drag c6r5 c5r6
advance 0.5
print save /Jewel
# There is no energy, and the offer to buy some opens with its button below the finger.
taps 341,375 20 8
same
print objects Offers/Energy/Buy
expect Buy
# A double click in the bag takes one thing out.
save saves/busy_gardener.json
clock 2026-03-02T09:00:00
board Main saves/busy_board.txt
advance 1
drag c4r2 InventoryButton
advance 0.5
drag c2r2 InventoryButton
advance 0.5
drag c1r2 InventoryButton
advance 0.5
tap InventoryButton
advance 1
print save /Inventory/2
taps BagRow/Slot1/Item/Icon 2 8
advance 1
print save /Inventory/1
tap BagRow/Slot1/Item/Icon
advance 1
tap BagRow/Slot1/Item/Icon
advance 1
print save /Inventory
expect []
