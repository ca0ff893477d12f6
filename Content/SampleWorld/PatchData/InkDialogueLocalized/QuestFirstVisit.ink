@FeedSet TalkBox
@PipoOn Left Cosmo Idle
@SetSpeakerByAlias Cosmo
$dialogue.QuestFirstVisit.1
$dialogue.QuestFirstVisit.2
@PipoOff Left
-> END
