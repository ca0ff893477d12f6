#pragma once

#include "Base/Scenes/LayerHiding.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/Dialogues/Player/DialogueResult.h"
#include "Features/Dialogues/Script/DialogueContext.h"
#include "Framework/Assets/DialogueAssetLoader.h"
#include "Game/Openers/Character.h"
#include "Game/Openers/Stories.h"

namespace Nimb::Game {

class CommonPopupOpener;
class UIDialoguePopupPresenter;

// By the names that the commands of a story have for them.
using NamedCharacters = std::vector<std::pair<std::string, std::shared_ptr<Character>>>;

// How a dialogue begins, and who takes part.
struct DialogueStart {
    // The place in the first story, or its beginning.
    std::string StartKnot = {};
    std::shared_ptr<DialogueContext> Context = {};
    NamedCharacters Characters = {};
};

// Plays stories, and those that follow them, one dialogue after the other in the order in which they were asked for.
// Each task ends when everything is over. An event in the middle of a story may ask for another dialogue, but must not
// wait for it.
class DialoguePlayer : public Object, public IStoryPlayer {
public:
    using Interfaces = Types<IStoryPlayer>;
    static constexpr const char* DefaultTheme = "UIDialoguePopup";

    DialoguePlayer(Framework::PopupStack& popupStack, DialogueEventBus& eventBus,
                   Framework::InputIgnoreFlag& inputIgnoreFlag, InterruptionLock& interruptionLock,
                   const Framework::DialogueAssetLoader& assetLoader, CommonPopupOpener& commonPopupOpener,
                   Optional<IDialogueEventRunner> eventRunner, Optional<IPinRootHider> pins);

    Task<> PlayAsync(std::string story, std::string theme) override { return PlayAsync(story, theme, {}); }
    // Stories know the opponent as "Opponent" and "1".
    Task<> PlayAsync(std::string story, std::shared_ptr<Character> opponent) override;
    Task<> PlayAsync(std::string story, std::shared_ptr<Character> opponent, std::shared_ptr<DialogueContext> context);
    Task<> PlayAsync(const std::string& story, const std::string& theme, DialogueStart start);
    Task<> PlayAsync(Framework::DialogueAssetDependency dependency, DialogueStart start);
    // A story by its source.
    Task<> PlayRawStringAsync(const std::string& source, DialogueStart start = {});

private:
    struct Loaded {
        std::shared_ptr<Engine::Story> Story;
        Handle<SceneObject> Theme;
    };
    Task<Loaded> LoadAsync(Framework::DialogueAssetDependency dependency, std::string startKnot);
    Task<> Internal_PlayAsync(std::string storyName, Loaded loaded, DialogueStart start);
    Task<DialogueResult> PlayStoryAsync(Loaded loaded, DialogueStart start);
    // Nothing is shown, and whoever waits for the end of the story goes on.
    void PassOver(const std::string& missingStory);
    // Of a story that is broken.
    Task<> TellMissingAsync();

    Framework::PopupStack& _popupStack;
    DialogueEventBus& _eventBus;
    Framework::InputIgnoreFlag& _inputIgnoreFlag;
    InterruptionLock& _interruptionLock;
    const Framework::DialogueAssetLoader& _assetLoader;
    CommonPopupOpener& _commonPopupOpener;
    const Optional<IDialogueEventRunner> _eventRunner;
    const Optional<IPinRootHider> _pins;
    // Of the dialogue that was asked for last.
    Task<> _lastDialogue;
};

}
