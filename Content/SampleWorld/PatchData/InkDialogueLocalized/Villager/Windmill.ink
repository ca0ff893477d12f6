$dialogue.Villager.Windmill.1
-> END
