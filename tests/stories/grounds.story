# Something is planted, grows while the game is closed, and brings its wish.
clock 2026-03-02T10:00:00
save saves/first_beds.json
grounds
hold Bed0 1
advance 1
tap CardA
advance 1
tap Confirm
advance 2
print save /MapData/MapSaveDatas/FrontGate/ChangeableObjDatas/0/ImageIndex
expect 0
restart
grounds
print objects Touch
expect ""
clock 2026-03-02T11:30:00
grounds
print objects QuestMark
expect QuestMark
print save /DialogueData/CompletedOneTime
expect [
# A tap finishes the line, the next one goes on.
tap Touch
tap Touch
advance 1
