$dialogue.Villager.Bread.1
-> END
