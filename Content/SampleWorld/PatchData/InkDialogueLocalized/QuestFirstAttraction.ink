@FeedSet TalkBox
@PipoOn Left Cosmo Idle
@SetSpeakerByAlias Cosmo
$dialogue.QuestFirstAttraction.1
$dialogue.QuestFirstAttraction.2
@PipoOff Left
-> END
