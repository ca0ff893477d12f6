#pragma once

#include <string>
#include <string_view>

#include "Base/Types/TimeValues.h"
#include "Server/Fwd.h"

namespace Nimb::Server {

struct NewPlayer {
    std::string Mid, Name;
    // Also that of the village.
    int Number;
    // Where the village lies.
    std::string CellId;
    // Chooses the buildings of the village, and the looks of the player.
    int Seed;
    UtcTime Now;
};

// Players who have a village already, with what the settings for new accounts grant.
class PlayerMaker {
public:
    PlayerMaker(const GameRules& rules, const SampleVillage& village) : _rules(rules), _village(village) {}

    void Make(Saves::Player& player, const NewPlayer& wish) const;
    // Takes away what new players earn, learn or choose first.
    void MakeBeginner(Saves::Player& player) const;

private:
    void MakeVillage(Saves::Player& player, const NewPlayer& wish) const;
    void FinishQuests(Saves::Player& player) const;
    void GiveStartItems(Saves::Player& player, const NewPlayer& wish) const;
    void OpenShops(Saves::Player& player, UtcTime now) const;
    void Dress(Saves::Player& player, const NewPlayer& wish) const;

    const GameRules& _rules;
    const SampleVillage& _village;
};

// The text is found by the name, in the player's language.
void SendMail(Saves::Player& player, std::string_view name, std::string_view rewards, UtcTime now);

}
