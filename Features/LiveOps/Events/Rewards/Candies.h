#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Events/Fwd.h"

// What a page of rewards tells besides when its missions are to collect sweets.
namespace Nimb::Game {

class UIEventRewardPagePresenter;

// How many the player has.
class UIHalloween2023CandyEventPagePresenter : public Component {
public:
    void OnAwake() override;
    void OnDestroy() override { _subscriptions.Dispose(); }
    static void Describe(ComponentRecord<UIHalloween2023CandyEventPagePresenter>& record);

private:
    void Refresh() const;

    Handle<UIText> _text;
    Handle<UIEventRewardPagePresenter> _uiEventRewardPagePresenter;
    const IAccountConditionChecker* _accountConditionChecker = nullptr;
    Subscriptions _subscriptions;
};

// How many a reward costs.
class UIHalloween2023CandyEventCellPresenter : public Component {
public:
    void OnAwake() override;
    static void Describe(ComponentRecord<UIHalloween2023CandyEventCellPresenter>& record);

private:
    Handle<UIText> _text;
    Handle<UIEventRewardCellPresenter> _uiEventRewardCellPresenter;
};

}
