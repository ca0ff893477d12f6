#pragma once

#include "Server/Tests/Game.h"

namespace Nimb::Server {

// The game with its rules: what is on offer and what it takes, and the quests.
class RuledGame : public Game {
public:
    // Waits for the first quest of a new player.
    RuledGame(int gamePort, const std::string& mid, const std::string& gameToken, IClock& clock);
    ~RuledGame() override { _rules.Dispose(); }

    // Those of the game included.
    Container& Rules() { return _rules; }
    template <class Part>
    Part& Rule() {
        return _rules.Resolve<Part>();
    }

private:
    void InstallRules();

    Container _rules{&Services()};
};

}
