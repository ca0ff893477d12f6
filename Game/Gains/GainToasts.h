#pragma once

#include "Base/Types/Amounts.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Screens/Notices/NoticeTemplate.h"
#include "Game/Gains/Fwd.h"

namespace Nimb::Framework {
class UILayerManager;
}

namespace Nimb::Game {

enum class ToastType { Inventory, BuildButton, MyProfile, GreenEssence };

// Tells where a gain has gone. Stays until it is told to leave.
class UIGainToast : public Component {
public:
    void OnEnable() override;
    void SetFull(bool isFull) { _animator->SetBool("IsFull", isFull); }
    void SetMoveOutTrigger() { _animator->SetTrigger("Leave"); }
    Task<> WaitEndMoveIn(CancellationToken token);
    void PopupExitAnimationEvent() { Destroy(_destroyTarget.Get()); }
    static void Describe(ComponentRecord<UIGainToast>& record);

private:
    Handle<SceneObject> _destroyTarget;
    Handle<Animator> _animator;
};

class UIGreenEssenceToast : public UIGainToast {
public:
    void SetAmount(GreenEssence amount);
    static void Describe(ComponentRecord<UIGreenEssenceToast>& record);

    // Where an effect may begin, and when.
    Handle<RectTransform> EffectStartRect;
    float GainStartDelayTimeSec = 0;

private:
    Handle<UIText> _text;
};

class UIMyProfileToast : public UIGainToast {
public:
    void OnStart() override;
    void OnDestroy() override { _subscription.Dispose(); }
    static void Describe(ComponentRecord<UIMyProfileToast>& record);

private:
    Handle<UIText> _levelText;
    DisplayRecordValue* _displayRecordValue = nullptr;
    Subscription _subscription;
};

// One of its toasts is shown.
class UIToastContainer : public Component {
public:
    // Throws an ArgumentOutOfRangeException for a type that has no toast.
    UIGainToast& ShowToast(ToastType toastType);
    static void Describe(ComponentRecord<UIToastContainer>& record);

private:
    Handle<UIGainToast> _buildButtonToast;
    Handle<UIMyProfileToast> _myProfileToast;
    Handle<UIGreenEssenceToast> _greenEssenceToast;
};

class ItemGainToastSpawner : public Object {
public:
    explicit ItemGainToastSpawner(const Framework::UILayerManager& layers);

    // Null as long as the template is not there, which is logged.
    UIGainToast* SpawnBlueprintToast() const;

private:
    RectTransform& _root;
    Framework::NoticeTemplate _toastTemplate;
};

}
