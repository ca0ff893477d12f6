/*
 * Acts out the life of an ad by raising its events through RunOnMainThread. Load makes a unit
 * ready, and Show uses that up and raises displayed, reward and hidden in this order. The chosen
 * outcome decides whether loading fails and whether the reward is given.
 */
#include "Engine/Native/Ads/RewardedAds.h"

#include <set>

#include "Engine/Core/Log.h"
#include "Engine/Tasks/Await.h"

namespace Nimb::Engine::RewardedAds {

namespace {

const AdInfo noNetwork{"None", 0};

std::set<std::string>& ReadyUnits() {
    static std::set<std::string> units;
    return units;
}

Outcome chosenOutcome = Outcome::Rewarded;

}

AdEvents& Events() {
    static AdEvents events;
    return events;
}

void SetSdkKey(const std::string&) {}
void Initialize() {
    RunOnMainThread([] { Events().Initialized(); });
}
void SetCreativeDebuggerEnabled(bool) {}
void ShowMediationDebugger() { Log::Info("There are no ads to look into."); }

void SetOutcome(Outcome outcome) { chosenOutcome = outcome; }

bool IsReady(const std::string& unit) { return ReadyUnits().contains(unit); }

void Load(const std::string& unit) {
    if (chosenOutcome == Outcome::LoadFails) {
        return RunOnMainThread([unit] { Events().LoadFailed(unit, {-1, "No network has an ad.", {}}); });
    }
    RunOnMainThread([unit] {
        // The unit becomes ready in the same step that announces it, so a listener of Loaded can
        // show it straight away.
        ReadyUnits().insert(unit);
        Events().Loaded(unit, noNetwork);
    });
}

void Show(const std::string& unit, const std::string&) {
    // Erasing checks and uses up the ad at once: a second Show without another Load fails.
    if (ReadyUnits().erase(unit) == 0) {
        const AdError error{-1, "The ad is not loaded.", {}};
        return RunOnMainThread([unit, error] { Events().DisplayFailed(unit, error, noNetwork); });
    }
    RunOnMainThread([unit] { Events().Displayed(unit, noNetwork); });
    // Read when the ad is shown, so an ad that was loaded under another outcome follows the
    // present one.
    if (chosenOutcome == Outcome::Rewarded) {
        RunOnMainThread([unit] { Events().RewardReceived(unit, {}, noNetwork); });
    }
    RunOnMainThread([unit] { Events().Hidden(unit, noNetwork); });
}

}
