VAR useDefaultBubble = true
EXTERNAL PlayAnimation(name, loops)
EXTERNAL StartDialogue(story)
EXTERNAL FaceToPlayer()
-> DONE
=== OnApproach
~ PlayAnimation("Wave", 1)
-> DONE
=== OnLeave
-> DONE
=== OnInteraction
~ FaceToPlayer()
~ StartDialogue("GraceHello")
-> DONE
