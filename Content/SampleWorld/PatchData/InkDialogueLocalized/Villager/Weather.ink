$dialogue.Villager.Weather.1
-> END
