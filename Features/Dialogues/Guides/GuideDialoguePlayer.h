/*
 * Declares a player for one guide bubble at a time, driven through IGuideDialogue and ITickable.
 * Open returns a token, and that token is what Complete takes. Presenters are kept by alignment
 * and reused, while the running instance, the pointed rectangle and the two flags describe the
 * bubble of the moment.
 */
#pragma once

#include <array>

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/RectTransform.h"
#include "Features/Dialogues/Fwd.h"
#include "Game/Openers/Stories.h"

namespace Nimb::Data {
class TextRepo;
}
namespace Nimb::Framework {
class InputIgnoreFlag;
}

namespace Nimb::Game {

class UIGuideDialoguePresenter;

class GuideDialoguePlayer : public Object, public IGuideDialogue, public ITickable {
public:
    using Interfaces = Types<IGuideDialogue, ITickable>;

    GuideDialoguePlayer(Container& container, Named<RectTransform, "GuideDialogueRoot"> root,
                        Framework::InputIgnoreFlag& inputIgnoreFlag, const TextRepo& textRepo,
                        const UserRecord& userRecord)
        : _container(container),
          _root(root),
          _inputIgnoreFlag(inputIgnoreFlag),
          _textRepo(textRepo),
          _userRecord(userRecord) {}

    int Open(TextKey textKey, GuideDialogueAlignmentType alignmentType, Vector2 anchoredPosition, bool hideOnTap,
             GuideDialogueThumbnailType thumbnailType) override;
    // See GuideDialogueUtils::ParsePlacement.
    int Open(const TextKey& textKey, std::string_view placement, bool hideOnTap);
    // Of the open one.
    void KeepClearOf(const RectTransform& pointed);
    void Complete(int token) override;
    Task<> WaitForComplete() override;
    void Tick() override;

private:
    // ShowAsync takes this by value, so that the text and the layout last through its waits.
    struct Bubble {
        std::string Text;
        GuideDialogueAlignmentType AlignmentType;
        Vector2 AnchoredPosition;
        bool HideOnTap;
        GuideDialogueThumbnailType ThumbnailType;
    };
    Task<> ShowAsync(int token, Bubble bubble);
    Task<UIGuideDialoguePresenter*> LoadAsync(GuideDialogueAlignmentType alignmentType);
    void Close();

    Container& _container;
    RectTransform& _root;
    Framework::InputIgnoreFlag& _inputIgnoreFlag;
    const TextRepo& _textRepo;
    const UserRecord& _userRecord;

    // Indexed by the value of the alignment type, and filled on first use.
    std::array<Handle<UIGuideDialoguePresenter>, 5> _instances;
    Handle<UIGuideDialoguePresenter> _runningInstance;
    // Kept apart from the instance, because it may be set before the bubble has loaded. Close
    // clears it.
    Handle<const RectTransform> _pointed;
    Task<> _openInstanceTask;
    // Each open and each close makes a new one.
    int _token = 0;
    bool _isRunning = false;
    // Set a frame after the bubble is played, so _isRunning can be true while this is still false.
    bool _hidesOnTap = false;
};

}
