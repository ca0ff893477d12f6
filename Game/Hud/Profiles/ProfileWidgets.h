#pragma once

#include <optional>
#include <string>

#include "Engine/Animation/LegacyAnimation.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Framework/Sound/EventReference.h"
#include "Game/Hud/Fwd.h"
#include "Game/Travel/Profiles/UserProfileServant.h"

// Small views of a player.
namespace Nimb::Game {

// Binds its pipelines to whoever it is told to show.
class UIUserProfilePresenter : public Component {
public:
    void LoadContents(const UserInfoRecord& record);
    // Some looks and the outline of a creator's grade.
    void LoadContents(const PipoCostumeAppearance& appearance, CreatorGrade grade);
    void LoadContents(PipoPresetKey presetKey, CreatorGrade grade);
    static void Describe(ComponentRecord<UIUserProfilePresenter>& record);

private:
    template <class... Option>
    void Connect(const Option&... options);

    Handle<PipelineDefComponent> _pipeline;
    IPipelineSystemFactory* _pipelineService = nullptr;
};

// A button that stays pressed once the player has done what it offers, with a count of all who did.
class UISocialButton : public Component {
public:
    void SetText(const std::string& text) { SetText(_text, text); }
    void SetDisable(bool value);
    // What is shown next is another player's, and no change to be heard.
    void Forget() { _prevValue.reset(); }

    void OnEnable() override;
    static void Describe(ComponentRecord<UISocialButton>& record);

private:
    static void SetText(const Handle<UIText>& target, const std::string& text) {
        if (target) target->Text = text;
    }

    Handle<UIText> _text;
    Handle<SceneObject> _vfxGO;
    Handle<SimpleFSMController> _fsmController;
    EventReference _enableClickSound, _disableClickSound;
    Optional<Framework::ISoundPlayer> _soundPlayer;
    // Empty until something is shown.
    std::optional<bool> _prevValue;
};

// How many have left their footprint.
class UIVisitSpot : public Component {
public:
    void SetText(const std::string& text);
    void SetDetailText(const std::string& text);
    void SetDisable(bool value);
    void SetAnimation();

    void OnDisable() override { SetAnimation(); }
    static void Describe(ComponentRecord<UIVisitSpot>& record);

private:
    Handle<UIText> _visitText, _visitDetailText;
    Handle<LegacyAnimation> _animation;
    Handle<SimpleFSMController> _fsmController;
};

// What the player can do for whom he visits.
class UISocialInteractionButtonController : public Component {
public:
    // The servant stays another's, who disposes of it as well.
    void SetTarget(UserProfileServant& userProfileServant);
    void ResetTarget();
    void Follow();
    void Like();
    Task<> VisitAsync();
    void VisitSetAnimation();
    void ApplyVisitCount();

    void OnDestroy() override { ResetTarget(); }
    static void Describe(ComponentRecord<UISocialInteractionButtonController>& record);

private:
    void SetVisitReactiveProperty();
    void SetVisitCount(int count);

    Handle<UISocialButton> _follow, _like;
    Handle<UIVisitSpot> _uiVisit;
    Handle<UserProfileServant> _userProfileServant;
    Subscriptions _subscriptions;
};

}
