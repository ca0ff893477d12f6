/*
 * Plays the game by chance, pressing first what has been pressed least. Each Act looks for
 * something to press, then presses, drags, touches, walks or goes back, and lets some frames pass.
 * The counts in _pressed are shared by Choose, Press and TakeShortcut and steer him to what is
 * new. IsBored also refreshes _whereabouts, which the later steps of the same Act read, so it has
 * to run before them. Acts are written to the log, so that a failure can be followed back.
 */
#include "Server/Tests/HastyPlayer.h"

#include <fmt/format.h>

#include <thread>

#include "Base/Types/KeySets.h"
#include "Engine/Core/Log.h"
#include "Engine/Interface/InputField.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Mode/PipoControlMode.h"
#include "Features/PipoControl/Things/VillageInteraction.h"
#include "Framework/Screens/Panels/PanelStack.h"
#include "Game/Main/MainScene.h"
#include "Game/Modes/GameModeManager.h"
#include "Server/Tests/Shortcuts.h"
#include "Server/Tests/WayHome.h"

namespace Nimb::Server {

using namespace Nimb::Game;

namespace {

void Tell(std::string_view act) { Log::Info(fmt::format("[HastyPlayer] {}", act)); }

// Null while nobody walks.
PipoCharacterController* FindWalker() {
    // The order of these checks matters: the services are asked only in play, and the environment
    // only once the mode has an activity.
    if (!MainScene::IsInPlay()) return nullptr;
    const auto& modes = Services().Resolve<GameModeManager>();
    if (!modes.HasActivity()) return nullptr;
    const auto* mode = modes.CurrentGameModeEnvironment()->GetActivity()->GetComponent<PipoControlMode>();
    const SceneObject* pipo = mode ? mode->GetPipo() : nullptr;
    return pipo ? pipo->GetComponent<PipoCharacterController>() : nullptr;
}

std::vector<SceneObject*> FindThingsToUse() {
    std::vector<SceneObject*> all;
    const auto* things = IVillageInteractionObjectManager::CurrentActive();
    // The kinds are walked by number up to and including VillageOwnerMypo, so one added behind it
    // would be left out. Without a current manager the loop does not run and the list stays empty.
    for (int type = 0; things && type <= static_cast<int>(VillageInteractionObjectType::VillageOwnerMypo); ++type) {
        std::ranges::copy(things->GetRegisteredObjects(static_cast<VillageInteractionObjectType>(type)),
                          std::back_inserter(all));
    }
    return all;
}

// Ends with the scene, whose services it asks for on its way.
Task<> Follow(Container&, const Shortcut& shortcut, Dice& dice) { co_await shortcut.Take(dice); }

}

std::string HastyPlayer::Whereabouts() {
    if (!MainScene::IsInPlay()) return Scenes::Active().Name;
    const auto mode = Services().Resolve<GameModeManager>().CurrentGameModeKey();
    const SceneObject* panel = Services().Resolve<Framework::PanelStack>().GetActivePanel();
    // IsBored and GoToThing compare parts of this text, so its form must not change without them.
    // In the village it reads "MyVillage UIMainPanel", and without a panel it ends in a blank.
    return fmt::format("{} {}", mode ? mode->Text() : "between modes", panel ? panel->Name : "");
}

void HastyPlayer::Act() {
    const std::optional<Choice> choice = WaitForChoice();
    // Only acts that found nothing to press in a row are counted; one choice sets it back to zero.
    _idleActs = choice ? 0 : _idleActs + 1;
    const int mood = _dice.Pick(100);
    // The order of the branches decides. A mood of 10 walks to a thing, but if there is none it
    // falls through to touching anywhere, as it is below 20. A mood of 22 drags and one of 50
    // presses. A missing choice is caught before the last two, which dereference it.
    if (IsAskedToQuit() || mood < 2) {
        GoBack();
    } else if (IsBored()) {
        LeavePage();
    } else if (mood < 16 && GoToThing()) {
        // Its button comes up.
    } else if (!choice || mood < 20) {
        TouchAnywhere();
    } else if (mood < 26) {
        Drag(*choice);
    } else {
        Press(*choice);
    }
    Wait(_dice.IsChance(20) ? 40 : 8);
}

// Answers come in their own time.
std::optional<Choice> HastyPlayer::WaitForChoice() {
    std::optional<Choice> choice = Choose();
    for (int i = 0; i < 40 && !choice; ++i) {
        // The pause gives real time to the server and other threads, and the frames after it let
        // the game take in what has come. All 40 tries sleep at least 200 ms together.
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
        Wait(3);
        choice = Choose();
    }
    return choice;
}

// What he has pressed least. A long list must not keep him from what stands beside it.
std::optional<Choice> HastyPlayer::Choose() {
    std::multimap<int, Choice> choices;
    for (const Choice& choice : FindChoices()) {
        // He would not find his way in another language.
        if (choice.Name.ends_with("한국어 ")) continue;
        // A name weighs eight times as much as its kind, whose share ends at 30. With a kind
        // pressed 50 times and a throw of 3, a button pressed twice gets 16 + 30 + 3 = 49, and a
        // new one of that kind 33. The throw mixes those that are nearly equal.
        const int count = _pressed[choice.Name] * 8 + std::min(_pressed[choice.Kind], 30) + _dice.Pick(8);
        choices.emplace(count, choice);
    }
    // The map is sorted by count and keeps equal ones, so the first that nothing covers is the
    // least pressed. Checking in this order saves looking at the rest.
    for (const auto& [count, choice] : choices) {
        if (choice.IsInFront()) return choice;
        // To look there takes long, so he does it less and less.
        ++_pressed[choice.Name];
    }
    return {};
}

void HastyPlayer::Wait(int longest) {
    for (int frames = 1 + _dice.Pick(longest); frames > 0; --frames) FrameLoop::Run(0.05f);
}

// Each page has its time. Where people make or play something, they stay longer.
bool HastyPlayer::IsBored() {
    const std::string now = Whereabouts();
    // The new place is stored and compared with the old one in one step. Another panel in the same
    // mode counts as a new place too.
    if (std::exchange(_whereabouts, now) != now) _actsThere = 0;
    if (!MainScene::IsInPlay() || now == "MyVillage UIMainPanel") return false;
    const bool isVillage =
        now.starts_with(GameModeKeys::MyVillage.Text()) || now.starts_with(GameModeKeys::SomeoneVillage.Text());
    const int patience = isVillage ? 35 : 150;
    // True on the 35th act in a village and again on the 70th, so if leaving did not work he tries
    // again later.
    return ++_actsThere % patience == 0;
}

void HastyPlayer::GoBack() {
    Tell("goes back from " + _whereabouts);
    SyntheticInput::Strike(Key::Escape);
}

// And those that it was opened from.
void HastyPlayer::LeavePage() {
    // He stops at the question whether to quit, which the next Act meets by going back once more.
    for (int pages = 0; pages < 4 && !IsAskedToQuit(); ++pages) {
        GoBack();
        Wait(20);
    }
}

// Whoever walks finds something that he can use. Not while he looks for himself on the large map.
bool HastyPlayer::GoToThing() {
    if (_whereabouts.ends_with("UIVillageMapDetail")) return false;
    PipoCharacterController* walker = FindWalker();
    const std::vector<SceneObject*> things = FindThingsToUse();
    if (!walker || things.empty()) return false;
    const SceneObject& thing = *_dice.PickFrom(things);
    Tell("walks to " + thing.Name);
    // He is set down there at once instead of walking: for a thing at (10, 0, 20) that is (10,
    // 0.5, 17).
    walker->ForcePosition(thing.GetTransform().Position() + Vector3{0, 0.5f, -3}, Quaternion::Identity);
    return true;
}

void HastyPlayer::TouchAnywhere() {
    const Vector2 place = _dice.PickPlace();
    Tell(fmt::format("touches {} {}", place.x, place.y));
    SyntheticInput::Press(place);
    // Now and then the finger stays down much longer, so that long presses come up too.
    Wait(_dice.IsChance(20) ? 40 : 3);
    SyntheticInput::Release(place);
}

void HastyPlayer::Drag(const Choice& choice) {
    const bool isWorld = _dice.IsChance(40);
    Tell("drags " + (isWorld ? "the world" : choice.Name));
    SyntheticInput::Press(isWorld ? _dice.PickPlace() : choice.Place);
    // Zero is counted as well, so a throw of 0 gives three moves. The finger is then lifted at yet
    // another place.
    for (int moves = 2 + _dice.Pick(6); moves >= 0; --moves) {
        Wait(3);
        SyntheticInput::MoveTo(_dice.PickPlace());
    }
    Wait(_dice.IsChance(30) ? 40 : 2);
    SyntheticInput::Release(_dice.PickPlace());
}

void HastyPlayer::Press(const Choice& choice) {
    ++_pressed[choice.Name];
    // Where kind and name are the same, a second count would make one press weigh double.
    if (choice.Kind != choice.Name) ++_pressed[choice.Kind];
    Tell(fmt::format("presses {} in {}", choice.Name, _whereabouts));
    // Asked before the press, since the button may be gone with its page afterwards.
    const bool isField = dynamic_cast<const InputField*>(choice.Button);
    SyntheticInput::Press(choice.Place);
    Wait(2);
    SyntheticInput::Release(choice.Place);
    if (isField) {
        Type();
    } else if (_dice.IsChance(15)) {
        PressAtOnce(choice);
    }
}

// Once more or something else, before anything has come of it.
void HastyPlayer::PressAtOnce(const Choice& choice) {
    Wait(3);
    std::vector<Choice> others = FindChoices();
    std::erase_if(others, [](const Choice& other) { return !other.IsOnScreen(); });
    // Only the name and place of the first choice are used again, never its button, which may no
    // longer exist.
    const Choice& next = others.empty() || _dice.IsChance(40) ? choice : _dice.PickFrom(others);
    Tell("presses at once " + next.Name);
    SyntheticInput::Tap(next.Place);
}

void HastyPlayer::Type() {
    // Among them are nothing at all, a negative number, one too large for 32 bits, letters beyond
    // Latin, markup, a placeholder for formatting and a long line.
    constexpr const char* texts[] = {
        "Ann", "", "0", "-5", "99999999999", "가나다", "<b>x</b>", "{0}", "a b c d e f g h i j k l m n o p q r s t"};
    Wait(3);
    SyntheticInput::Type(_dice.PickFrom(texts));
}

void HastyPlayer::TakeShortcut() {
    // Among equals the first in the list wins. As each one taken is counted below, he goes through
    // all of them before he repeats one.
    const Shortcut& shortcut =
        *std::ranges::min_element(AllShortcuts(), {}, [this](const Shortcut& one) { return _pressed[one.Name]; });
    ++_pressed[shortcut.Name];
    Tell(fmt::format("takes the shortcut to {}", shortcut.Name));
    const Task<> way = Follow(Services(), shortcut, _dice);
    constexpr int patience = 400;
    // He gives up after 400 frames of 0.05 s, which is 20 seconds of the game's time, so a way
    // that is blocked cannot hold up the test.
    for (int frames = 0; frames < patience && !way.IsCompleted(); ++frames) FrameLoop::Run(0.05f);
}

}
