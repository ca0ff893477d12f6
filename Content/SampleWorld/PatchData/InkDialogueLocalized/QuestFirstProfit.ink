@FeedSet TalkBox
@PipoOn Left Cosmo Idle
@SetSpeakerByAlias Cosmo
$dialogue.QuestFirstProfit.1
$dialogue.QuestFirstProfit.2
@PipoOff Left
-> END
