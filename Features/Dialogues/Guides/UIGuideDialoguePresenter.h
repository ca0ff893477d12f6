#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Features/Dialogues/Characters/CharacterFactory.h"
#include "Game/Openers/Stories.h"

namespace Nimb::Game {

class CharacterPortraitFactory;

// A bubble in which somebody explains the screen. It is used again and again.
class UIGuideDialoguePresenter : public Component {
public:
    void Play(GuideDialogueThumbnailType type, const std::string& text, Vector2 position);
    // Gone as soon as it has faded, unless it is played again.
    void Hide();
    // Moves above or below what it would cover otherwise.
    void KeepClearOf(const RectTransform& pointed) { _pointed = pointed; }

    void OnLateUpdate() override;
    static void Describe(ComponentRecord<UIGuideDialoguePresenter>& record);

private:
    void ShowFace(GuideDialogueThumbnailType type);
    Task<> HideLaterAsync();

    Handle<UIText> _text;
    Handle<Animator> _animator;
    std::string _showTrigger, _hideTrigger;
    Handle<RectTransform> _thumbnail;
    Optional<const ICharacterFactory> _characterFactory;
    Optional<const CharacterPortraitFactory> _portraitFactory;

    std::optional<GuideDialogueThumbnailType> _face;
    Vector2 _position;
    Handle<const RectTransform> _pointed;
    int _playCount = 0;
};

}
