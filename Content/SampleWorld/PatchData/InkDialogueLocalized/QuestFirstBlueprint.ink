@FeedSet TalkBox
@PipoOn Left Cosmo Idle
@SetSpeakerByAlias Cosmo
$dialogue.QuestFirstBlueprint.1
$dialogue.QuestFirstBlueprint.2
@PipoOff Left
-> END
