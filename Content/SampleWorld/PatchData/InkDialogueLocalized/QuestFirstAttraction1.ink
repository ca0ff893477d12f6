@FeedSet TalkBox
@CharOn Left Oky ExcitedA02
@Tween charleft_slide
@SetSpeakerByAlias Oky
$dialogue.QuestFirstAttraction1.1
-> END
