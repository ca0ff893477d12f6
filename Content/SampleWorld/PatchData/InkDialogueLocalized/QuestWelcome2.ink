@FeedSet TalkBox
@CharOn Left Cosmo SayHiL01
@Tween charleft_slide
@SetSpeakerByAlias Cosmo
$dialogue.QuestWelcome2.1
@CharOn Right DoctorP LookAroundR
@Tween charright_slide
@SetSpeakerByAlias DoctorP
$dialogue.QuestWelcome2.2
-> END
