# What analytics hears of a first session, in this order, and of the next one.
server on
set AnalyticsFile events.txt
advance 4
tap 270,500
advance 0.6
tap 270,500
advance 0.6
tap 270,500
advance 0.6
tap 270,500
advance 4
drag c4r4 c4r6
advance 1
print events
expect login user_id QUEST_PASS_RATE SEQUENCE_CONNECT 00.App_Launched 01.Title_Screen 02.Loading_Resources_Finished APP_LAUNCHED
expect APP_LAUNCHED EPISODE_START 03.First_Cutscene_Started 04.First_Cutscene_Ended SESSION_TIME OBJ_MERGED
follow 8
advance 1
print events
expect 17.First_Quest_Finished 20.Second_Tutorial_Started OBJ_GENERATED OBJ_GENERATED 21.Second_Generate_Finished
pause
restart
advance 3
print events
expect 24.Second_Quest_Finished user_property user_property user_property login user_id user_id SEQUENCE_CONNECT APP_LAUNCHED
