#pragma once

#include "Base/Types/FeatureType.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/System/Badges/RedDotFlag.h"
#include "Framework/System/IFeatureLock.h"

namespace Nimb::Framework {

// The dot on whatever leads to a feature. Never shown while the feature is locked.
template <class Flag, FeatureType feature>
class FeatureDotPresenter : public Component {
public:
    void SetBadgeActive(bool active) const { _notiBadge->SetActive(active && _featureLock->IsUnlocked(feature)); }

    // The feature may have been unlocked meanwhile.
    void OnEnable() override {
        SetBadgeActive(_flag->Value());
        _changes = _flag->OnChange.Subscribe([this](bool active) { SetBadgeActive(active); });
    }
    void OnDisable() override { _changes.Dispose(); }
    static void Describe(ComponentRecord<FeatureDotPresenter>& record) {
        using Self = FeatureDotPresenter;
        record.template Fields<&Self::_notiBadge>();
        record.template Injects<&Self::_flag, &Self::_featureLock>();
    }

private:
    Handle<SceneObject> _notiBadge;
    Flag* _flag = nullptr;
    const IFeatureLock* _featureLock = nullptr;
    Subscription _changes;
};

}
