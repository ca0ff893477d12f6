@FeedSet TalkBox
@PipoOn Left Cosmo Idle
@SetSpeakerByAlias Cosmo
$dialogue.QuestFirstLike.1
$dialogue.QuestFirstLike.2
@PipoOff Left
-> END
