#pragma once

#include <map>
#include <optional>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Tests/Fingers.h"
#include "Engine/Objects/Scene.h"
#include "Server/Tests/Choices.h"
#include "Server/Tests/Dice.h"
#include "World/Streaming/Scaffolds/MyVillageDecoratorCollection.h"

namespace Nimb::Server {

inline Container& Services() { return Scenes::Active().GetContainer(); }

// Of what floats over the player's village by this name. Null when there is nothing.
inline Button* FindPin(const char* name) {
    const auto& pins = Services().Resolve<Nimb::Game::MyVillageDecoratorCollection>("MyVillagePin");
    return pins.GetTransform().Find(name)->Owner().GetComponentInChildren<Button>();
}

inline constexpr const char* lostAnswerQuestion = "The server cannot be reached. Try again?";

// True when an answer was lost and the game has asked.
inline bool TryAgainIfAsked() {
    const bool isAsked = Fingers::Find(lostAnswerQuestion) && Fingers::Find("OK");
    if (isAsked) Fingers::Tap("OK");
    // Questions take no taps that only follow others.
    for (int i = 0; i < 40 && isAsked; ++i) FrameLoop::Run(0.02f);
    return isAsked;
}

// Does anything at any moment, and does not wait for it. Most of all he presses what he has pressed least. Never agrees
// to quit.
class HastyPlayer {
public:
    explicit HastyPlayer(unsigned seed) : _dice(seed) {}

    void Act();
    // From the own village to where few buttons lead.
    void TakeShortcut();
    // How many acts it is since he found something to press.
    int IdleActs() const { return _idleActs; }
    // The mode of the game, and the page that is open in it.
    static std::string Whereabouts();

private:
    std::optional<Choice> WaitForChoice();
    std::optional<Choice> Choose();
    void Wait(int longest);
    bool IsBored();
    void GoBack();
    void LeavePage();
    bool GoToThing();
    void TouchAnywhere();
    void Drag(const Choice& choice);
    void Press(const Choice& choice);
    void PressAtOnce(const Choice& choice);
    void Type();

    Dice _dice;
    std::map<std::string, int> _pressed;
    std::string _whereabouts;
    int _actsThere = 0, _idleActs = 0;
};

}
