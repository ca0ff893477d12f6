#pragma once

#include "Engine/Animation/Animator.h"
#include "Engine/Input/PointerHandlers.h"
#include "Engine/Interface/TextTyper.h"
#include "Features/Dialogues/Characters/Voices.h"
#include "Features/Dialogues/Feeds/ITextFeed.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Openers/Character.h"

namespace Nimb::Game {

// Somebody speaks, and waits for the player after each line. The first tap completes it, the next one goes on.
class UITalkBox : public Component, public ITextFeed, public IPointerClickHandler {
public:
    // Null when nobody speaks.
    const Character* Speaker() const { return _speaker.get(); }
    // His name stands below him.
    void SetSpeaker(std::shared_ptr<const Character> character, StagePosition side);
    // After the speaker has another name.
    void RefreshNameTag();

    TextFeedType Type() const override { return TextFeedType::TalkBox; }
    Task<> PlayEnterAsync() override;
    Task<> PlayExitAsync() override;
    Task<> PresentAsync(std::string text) override;
    void Clear() override;

    void OnPointerClick(PointerEventData& data) override;
    void OnAwake() override;
    void OnUpdate() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UITalkBox>& record);

private:
    // What stands above the box.
    enum class NameTag { None, Me, Character, User };
    void ShowNameTag(NameTag tag, const Handle<UIText>& label, const std::string& name);
    void HideNameTag();
    void MoveNameTag(StagePosition side) const;
    void ClearText();
    // The fonts have no bold letters that suit the box.
    std::string ColourBoldText(const std::string& text) const;
    void CompleteLine();
    // Taps go through the box while nobody speaks, to a picture behind it.
    void SetOccupied(bool isOccupied);

    Handle<Framework::SimpleFSMController> _nameBoxFSMController;
    Handle<UIText> _myNameText, _yourNameText, _someoneNicknameText;
    Handle<TextTyper> _textTyper;
    Handle<SceneObject> _nextIndicator;
    Handle<Animator> _animator;
    Color _boldTextReplacementColor = Color::White;
    const VoicePlayer* _voicePlayer = nullptr;
    const TextRepo* _textRepo = nullptr;
    std::shared_ptr<const Character> _speaker;
    VoiceHandle _voiceHandle;
    double _completeTime = 0;
    // The player has not yet gone on.
    bool _isOccupied = false;
    bool _isEntered = false;
};

}
