# Every view that the board opens, with a picture of each to look at.
save saves/busy_gardener.json
clock 2026-03-02T09:00:00
board Main saves/busy_board.txt
advance 1
# Who knows how to play is told something else.
print objects SelectedItemPanel/Hint
expect "The pencil
tap c4r1
advance 0.4
picture board_bubble.png
print objects BubbleUnlock/Caption
expect 58s
tap c5r1
advance 0.4
picture board_webbed.png
# A chest tells what may be inside, and opens by itself after a while.
tap c3r1
advance 0.4
tap InfoButton
advance 1
picture board_chest.png
print objects ChestInfo/Panel/Sign/Label
expect "Wooden Chest"
tap CloseButton
advance 1
tap ChestOpen
advance 0.4
picture board_chest_opening.png
print objects ChestSpeedUp
expect ChestSpeedUp
# The chain of an item, and what gives it while the button is held.
tap c1r2
advance 0.4
tap InfoButton
advance 1
press Panel/Source
advance 0.5
picture board_item.png
print objects ItemInfo/Panel/Sources
expect Sources
release
advance 3.5
tap CloseButton
advance 1
# What took a lot of work is sold only after a question, and comes back for its price.
tap Sell
advance 1
picture board_sale.png
tap SaleConform/Panel/Sell
advance 1
picture board_sold.png
print board
expect ".    e2"
tap UndoButton
advance 1
print board
expect "t15  e2"
drag c2r2 InventoryButton
advance 0.5
tap InventoryButton
advance 1
picture board_bag.png
print save /Inventory
expect ItemType
# Where nothing fits any more, the panel says what helps.
board Main saves/full_board.txt
advance 1
print objects SelectedItemPanel/Hint
expect "Little room left
