#pragma once

#include "Base/Types/FeatureType.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/System/IFeatureLock.h"
#include "Framework/Widgets/Elements/Badges.h"
#include "Game/Quests/Fwd.h"

// Parts of screens that wait for a feature.
namespace Nimb::Game {

// Switches something on as soon as the feature is unlocked, or off where it is negated. It does not look at it again.
class ActivateOnFeatureUnlock : public Component {
public:
    void OnAwake() override { Apply(); }
    void OnEnable() override;
    void OnDisable() override { _unlock.Dispose(); }
    void SetActive(bool value) { DoSetActive(value != _negate); }
    static void Describe(ComponentRecord<ActivateOnFeatureUnlock>& record);

protected:
    virtual void DoSetActive(bool value) = 0;

    Base::FeatureType _featureType{};

private:
    bool IsUnlocked() const { return !_featureLock || _featureLock->IsUnlocked(_featureType); }
    void Apply();

    Optional<Framework::IFeatureLock> _featureLock;
    bool _negate = false;
    Subscription _unlock;
};

class ActivateComponentOnFeatureUnlock : public ActivateOnFeatureUnlock {
public:
    static void Describe(ComponentRecord<ActivateComponentOnFeatureUnlock>& record);

private:
    void DoSetActive(bool value) override { _target->SetEnabled(value); }

    Handle<Component> _target;
};

class IgnoreLayoutOnFeatureUnlock : public ActivateOnFeatureUnlock {
public:
    static void Describe(ComponentRecord<IgnoreLayoutOnFeatureUnlock>& record);

private:
    void DoSetActive(bool value) override;

    Handle<LayoutElement> _layoutElement;
};

// May show the level that unlocks the feature in place of a plain lock.
class ActivateSceneObjectOnFeatureUnlock : public ActivateOnFeatureUnlock {
public:
    static void Describe(ComponentRecord<ActivateSceneObjectOnFeatureUnlock>& record);

private:
    void DoSetActive(bool value) override;
    // Nothing for a feature that no level unlocks.
    std::optional<Level> FindLevel() const;

    Handle<SceneObject> _target, _lockGo;
    Handle<Framework::UIElementRequireHomeLevel> _uiElementRequireHomeLevel;
    Optional<GeneralTableContainer> _tableContainer;
};

// One object for as long as the feature is locked, another one from then on.
class FeatureChannelUnlockComponent : public Component {
public:
    void OnAwake() override;
    void OnDestroy() override { _unlock.Dispose(); }
    static void Describe(ComponentRecord<FeatureChannelUnlockComponent>& record);

private:
    void Show(bool isLocked);

    Base::FeatureType _featureType{};
    Handle<SceneObject> _showOnlyWhenLocked, _showOnlyWhenUnlocked;
    Optional<Framework::IFeatureLock> _featureLock;
    Subscription _unlock;
};

}
