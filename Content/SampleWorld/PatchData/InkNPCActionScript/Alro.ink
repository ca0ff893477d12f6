VAR useDefaultBubble = true
EXTERNAL PlayAnimation(name, loops)
EXTERNAL StartDialogue(story)
EXTERNAL FaceToPlayer()
-> DONE
=== OnApproach
~ PlayAnimation("Cheer", 1)
-> DONE
=== OnLeave
-> DONE
=== OnInteraction
~ FaceToPlayer()
~ StartDialogue("AlroHello")
-> DONE
