#pragma once

#include <string>

#include "Base/Types/TimeValues.h"
#include "Server/Fwd.h"

namespace Nimb::Server {

enum class PlayerStart {
    // A village that stands already.
    Village,
    // A little land and the place of the home, for the way that the game leads new players.
    EmptyLand
};

struct NewPlayer {
    std::string Mid, Name;
    // Also that of the village.
    int Number;
    // Where the village lies.
    std::string CellId;
    // Chooses the buildings of the village, and the looks of the player. 0 is for real players.
    int Seed;
    UtcTime Now;
    PlayerStart Start = PlayerStart::Village;
};

// Players with what the settings for new accounts grant, and more if their village stands already.
class PlayerMaker {
public:
    PlayerMaker(const GameRules& rules, const SampleVillage& village) : _rules(rules), _village(village) {}

    // Of what it makes. Players who were saved with a lower one lack something that others need, which FormerSaves adds
    // in steps.
    static constexpr int Version = 8;

    void Make(Saves::Player& player, const NewPlayer& wish) const;
    // All that quests and levels unlock can be used at once.
    void FinishQuests(Saves::Player& player) const;
    void UnlockFirstBlocks(Belongings& belongings) const;

private:
    void Begin(Saves::Player& player, const NewPlayer& wish) const;
    void Settle(Saves::Player& player, const NewPlayer& wish) const;
    void GiveStartItems(Saves::Player& player, const NewPlayer& wish) const;
    void Dress(Saves::Player& player, const NewPlayer& wish) const;

    const GameRules& _rules;
    const SampleVillage& _village;
};

}
