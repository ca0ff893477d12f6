#pragma once

#include <string>

#include "Base/Types/PipoKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Core/Vector.h"
#include "Engine/Tasks/Task.h"
#include "Framework/System/Signals/GlobalSignals.h"
#include "Game/Openers/Fwd.h"

// Dialogues, and who speaks in them.
namespace Nimb::Game {

// Each task ends when the story has been read to its end.
struct IStoryPlayer {
    virtual ~IStoryPlayer() = default;
    // The theme is the address of the screen.
    virtual Task<> PlayAsync(std::string story, std::string theme) = 0;
    virtual Task<> PlayAsync(std::string story, std::shared_ptr<Character> opponent) = 0;
};

// Who can speak in any story, by the name that stories use.
struct ICharacterRegistry {
    virtual ~ICharacterRegistry() = default;
    virtual void Register(std::string alias, std::shared_ptr<Character> character) = 0;
    virtual void Unregister(const std::string& alias) = 0;
    // In place of whoever has the name. It is given back with the subscription, unless somebody else has it by then.
    virtual Subscription Introduce(std::string alias, std::shared_ptr<Character> character) = 0;
};

enum class GuideDialogueAlignmentType { Top, Bottom, Left, Right, Center };
enum class GuideDialogueThumbnailType { Alro, Oky, Doky, Cosmo, Chaos, Dalro };

// One bubble at a time, in which somebody explains the screen.
struct IGuideDialogue {
    virtual ~IGuideDialogue() = default;
    // Gives the token that closes it.
    virtual int Open(TextKey textKey, GuideDialogueAlignmentType alignmentType, Vector2 anchoredPosition,
                     bool hideOnTap, GuideDialogueThumbnailType thumbnailType) = 0;
    // Nothing happens when another one is open by now.
    virtual void Complete(int token) = 0;
    virtual Task<> WaitForComplete() = 0;
};

// What Pipos say when nobody asked them for anything.
struct IRandomSituationDialogueService {
    virtual ~IRandomSituationDialogueService() = default;
    // False when there is nothing to say.
    virtual Task<bool> TryPlayRandomDialogueAsync(PerkKey perkKey, Handle<Transform> characterBody) = 0;
};

// Something that stories can start, of a feature that the runner does not know. Bound in the main scene.
struct IDialogueEvent {
    virtual ~IDialogueEvent() = default;
    virtual Framework::DialogueEventType Type() const = 0;
    virtual Task<> RunAsync() = 0;
};

// What stories can start in the game.
struct IDialogueEventRunner {
    virtual ~IDialogueEventRunner() = default;
    virtual Task<> RunAsync(Framework::DialogueEventType eventType) = 0;
};

}
