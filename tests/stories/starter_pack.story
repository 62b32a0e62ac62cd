# An offer is not the first thing that a player sees on his second day. He plays a little, and it is there when he
# comes home.
save saves/first_offer.json
clock 2026-03-02T10:00:00
advance 6
print objects StarterPack/Panel
expect Panel
back
restart
clock 2026-03-03T11:00:00
advance 8
print objects StarterPack/Panel
expect ""
tap BoardButton
advance 4
tap ButtonLobby
advance 6
print objects StarterPack/Panel
expect Panel
