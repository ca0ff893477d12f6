#pragma once

#include <functional>
#include <string>

#include "Engine/Tasks/OneFlow.h"
#include "Engine/Tasks/Task.h"
#include "Features/Onboarding/Fwd.h"

namespace Nimb::Framework {
class PopupOpener;
}

namespace Nimb::Game {

class CommonPopupOpener;
struct IStoryPlayer;

// What players learn before they have a village of their own: they build a house for Grace, look around, walk through
// the village behind Alro, and help Doctor P with his rocket. One object for each run, with which all of it ends.
class FirstEntryLongTakeFlow : public Object {
public:
    struct Services {
        FirstEntryVillage& Village;
        FirstTutorialModeEvent& Building;
        const FirstEntryModeSettings& Settings;
        IStoryPlayer& Stories;
        CommonPopupOpener& Questions;
        Framework::PopupOpener& Popups;
        SignalBus& Signals;
    };

    explicit FirstEntryLongTakeFlow(const Services& services) : _services(services) {}

    // Ends when the rocket stands, as cancelled when the player leaves before. The callback runs when there is
    // something to see.
    Task<> ExecuteAsync(std::function<void()> onStartMode);
    // Asks first.
    void HandleOnClickExitButton();
    // Also while a step still waits for a player who has left.
    void LeaveVillage() { _village.Dispose(); }

private:
    Task<> PlayAsync(std::function<void()> onStartMode);
    Task<> BuildHouseAsync(FirstEntryModeController& mode);
    // Once the player has said whether he wants to leave, or the talk would lie over the question.
    Task<> TalkAsync(FirstEntryModeController& mode, std::string name, std::string story);
    Task<> ThankAsync();
    Task<> LearnToWalkAsync(FirstEntryModeController& mode);
    Task<> ShowHowToWalkAsync();
    // Doctor P asks for it when the player talks to him.
    Task<> WaitForRocketAsync();
    Task<> AskToLeaveAsync();

    const Services _services;
    CompletionSource<> _left;
    OneFlow _question;
    Subscription _village;
};

}
