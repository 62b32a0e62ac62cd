# A customer wishes for something; what lies ready is handed over with one tap, and the next one comes.
clock 2026-03-02T10:00:00
advance 3
tap BoardButton
advance 3.2
print objects HandMerge
expect HandMerge/Hand
print objects TutorialDialog
expect "Two of a kind
play until GardenTool_02
advance 3
print objects HandClick
expect HandClick/Hand
tap Customer_1000
advance 1.5
print save /Gold
expect 20
print save /Quest/Opened
expect 1010
