EXTERNAL GetPlayConditionCount(type, param1, param2, param3, param4)
@FeedSet TalkBox
@CharOn Left Cosmo SayHiL01
@Tween charleft_slide
@SetSpeakerByAlias Cosmo
$dialogue.QuestWelcome2.1
@CharOn Right DoctorP LookAroundR
@Tween charright_slide
@SetSpeakerByAlias DoctorP
{
- GetPlayConditionCount("TutorialFlagTriggered", "20", "=", "1", "") == 0:
    $dialogue.QuestWelcome2.DoctorP
}
$dialogue.QuestWelcome2.2
-> END
