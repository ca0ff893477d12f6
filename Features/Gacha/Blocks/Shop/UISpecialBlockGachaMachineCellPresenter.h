/*
 * Ties the widgets of a list cell to the machine it shows at the moment; Init is meant to come
 * before clicks, while LoadContents may come again and again with other machines.
 */
#pragma once

#include <functional>

#include "Base/Types/BlockKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/Gacha/Fwd.h"

namespace Nimb::Framework {
class GlobalEventBus;
class SimpleFSMController;
class UIElementImageAsync;
class UIElementToggleGroupActive;
class UIPriceBadgeElement;
}

namespace Nimb::Game {

class UISpecialBlockGachaGradeOnlyBadgePresenter;
class UISpecialBlockGachaMachineSeasonPresenter;
class UISpecialBlockGachaMachineTimeLimit;

// A machine in the shop.
class UISpecialBlockGachaMachineCellPresenter : public Component {
public:
    // HandleOnClick calls the function without a check, and an empty std::function throws when
    // called.
    void Init(std::function<void(SpecialBlockMachineKey)> onClickCell) { _onClickCell = std::move(onClickCell); }
    void LoadContents(SpecialBlockMachineKey machine);
    void LoadContents(const SpecialBlockGachaMachineInfo& machine);
    // Like UpdateNewDot, needs a machine from an earlier LoadContents.
    void UpdatePrice();
    void UpdateNewDot();
    void HandleOnClick();

    void OnStart() override;
    // The handler holds the address of this cell, so the subscription has to end with it.
    void OnDestroy() override { _newDay.Dispose(); }
    static void Describe(ComponentRecord<UISpecialBlockGachaMachineCellPresenter>& record);

private:
    Handle<UISpecialBlockGachaMachineSeasonPresenter> _season;
    Handle<UISpecialBlockGachaMachineTimeLimit> _timeLimit;
    Handle<UISpecialBlockGachaGradeOnlyBadgePresenter> _gradeOnlyBadge;
    Handle<Framework::UIElementImageAsync> _backgroundImage;
    Handle<UIText> _titleText, _priceText;
    Handle<Framework::UIPriceBadgeElement> _priceBadge;
    // Sold out for today, or not.
    Handle<Framework::UIElementToggleGroupActive> _remainToggle;
    // A state for each kind of price.
    Handle<Framework::SimpleFSMController> _priceStates;
    Handle<SceneObject> _newDot;

    const SpecialBlockGachaMachineTable* _machines = nullptr;
    const SpecialBlockGachaPriceModelFactory* _prices = nullptr;
    const SpecialBlockMachineNewDotService* _newDots = nullptr;
    const IClock* _clock = nullptr;
    const TextRepo* _textRepo = nullptr;
    Framework::GlobalEventBus* _globalEvents = nullptr;

    // Null until the first LoadContents. The row belongs to someone else and has to live for as
    // long as the cell may read it.
    const SpecialBlockGachaMachineInfo* _machine = nullptr;
    std::function<void(SpecialBlockMachineKey)> _onClickCell;
    Subscription _newDay;
};

}
