# A customer wishes for something; what lies ready is handed over with one tap, and the next one comes.
save saves/first_board.json
clock 2026-03-02T10:00:00
advance 3
tap BoardButton
advance 3.2
picture lesson_merge.png
print objects HandMerge
expect Hands/HandMerge
print objects TutorialDialog/Content/Text
expect "Two of a kind
play until GardenTool_02
advance 3
print objects HandClick
expect Hands/HandClick
picture lesson_wish.png
tap Customer_1000
# The pay is his at once; the counter rises with each coin that lands.
print save /Gold
expect 20
print objects Coin/Counter/Balance
expect "0"
frames 45
# The next customer comes when this one has gone.
print objects Customer_1010
expect ""
frames 17
print objects Coin/Counter/Balance
expect "13"
advance 1
print objects Customer_1010
expect Customer
print objects Coin/Counter/Balance
expect "20"
print save /Quest/Opened
expect 1010
# From home the list leads back to the workbench, where what helps with that wish is selected.
tap ButtonLobby
advance 3
tap ButtonWishes
advance 1
print objects QuestCell/Pay/Coins
expect 20"
tap List/Content/QuestCell/Show
advance 3
print objects Selected/Texts/Name
expect Garden Toolbox
