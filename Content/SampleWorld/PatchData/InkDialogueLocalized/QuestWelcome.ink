@FeedSet TalkBox
@PipoOn Left Cosmo Idle
@SetSpeakerByAlias Cosmo
$dialogue.QuestWelcome.1
$dialogue.QuestWelcome.2
@PipoOff Left
-> END
