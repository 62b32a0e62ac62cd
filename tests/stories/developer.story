# A developer starts the timed event and lets its time run out; then the same save is opened as a player.
developer
save saves/tutorial_over.json
advance 3

# By hand: a value that is no number is not taken.
tap Console/Door
advance 0.5
tap Variable/Value
type 9x
back
tap Console/Door
print objects Value/Text
expect "1000"
tap "타이틀씬으로 되돌아가기"
advance 4

console 이벤트 시작
print save /EventDataLocal/EventKey
expect Lemon
console 이벤트 시간 종료
advance 2
pause
resume

# The board panel puts the item that is set into every cell.
board Main
tap BoardCheats/Door
tap CreateItemAll
print board
expect "e1   e1   e1   e1   e1   e1   e1"
back
advance 1

developer off
advance 4
print objects Console
expect ""
print save /EventDataLocal/EndTime
expect 2026-03-05
