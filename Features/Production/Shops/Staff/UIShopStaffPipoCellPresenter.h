#pragma once

#include <functional>

#include "Base/Types/PipoKeys.h"
#include "Base/Types/TimeValues.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Features/Production/Fwd.h"

namespace Nimb::Framework {
class UIElementTimerFill;
class UIPerkCategoryIcon;
}

namespace Nimb::Game {

// How a cell shows who has just been hired.
class UIShopStaffPipoAnimationPlayBehaviour : public Component {
public:
    // Ends with the last of its animations. A new call takes its place.
    Task<> PlayPlaceAnimationAsync(bool existTalent);
    void OnDisable() override { _cts.CancelAndDispose(); }
    static void Describe(ComponentRecord<UIShopStaffPipoAnimationPlayBehaviour>& record);

private:
    Handle<Animator> _cellAnimator, _talentIconAnimator;
    std::string _cellPlaceTrigger = "Place", _talentIconPlaceTrigger = "Place";
    CancellationSource _cts;
};

// A slot for one of the staff: who works there, or whether anybody could.
class UIShopStaffPipoCellPresenter : public Component {
public:
    using OnClickEmptyCell = std::function<void(int slotIndex, bool placeable)>;
    using OnClickPipoCell = std::function<void(int slotIndex, PerkPipoRecord& pipo)>;

    void Init(OnClickEmptyCell onClickEmptyCell, OnClickPipoCell onClickPipoCell);
    void LoadContentsAsCanNotPlace(int index, const PerkCategoryKey& category);
    void LoadContentsAsEmpty(int index, const PerkCategoryKey& category);
    void LoadContents(const PlacedPipoInShop& placed, int index);
    void SetActiveNewDot(bool isActive);
    // Only a Pipo can be selected.
    void SetSelectFrame(bool isSelected);
    Task<> PlayPlaceAnimationAsync() { return _animationPlayBehaviour->PlayPlaceAnimationAsync(_existTalent); }
    // On a slot without a Pipo.
    void HandleOnClickCell();
    static void Describe(ComponentRecord<UIShopStaffPipoCellPresenter>& record);

private:
    enum class ShopStaffPipoCellState { CanNotPlace, Empty, Pipo };

    void SetState(ShopStaffPipoCellState state, int index);
    void LoadFreeSlot(ShopStaffPipoCellState state, int index, const PerkCategoryKey& category);
    void LoadTalent(const PlacedPipoInShop& placed);
    void ShowTalentDelay(const std::optional<UtcFromTo>& delay);

    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<UIPipoCellPresenter> _pipoCellPresenter;
    Handle<Framework::UIPerkTalentIcon> _talentIcon;
    Handle<Framework::UIElementTimer> _talentTimer;
    Handle<Framework::UIElementTimerFill> _talentTimerFill;
    Handle<Framework::UIPerkCategoryIcon> _perkCategoryIcon;
    Handle<UIText> _masteryPointText, _categoryNameText;
    Handle<SceneObject> _newDot, _selectFrame;
    Handle<UIShopStaffPipoAnimationPlayBehaviour> _animationPlayBehaviour;
    const PerkPipoDetailTable* _details = nullptr;
    const PerkPipoTalentTable* _talents = nullptr;
    const PerkCategoryTable* _categories = nullptr;
    const TextRepo* _texts = nullptr;

    int _index = 0;
    OnClickEmptyCell _onClickEmptyCell;
    OnClickPipoCell _onClickPipoCell;
    ShopStaffPipoCellState _state = ShopStaffPipoCellState::CanNotPlace;
    bool _existTalent = false;
};

// How long a talent still has to wait, in whole minutes, or in seconds at the end.
std::string FormatTalentDelay(const TextRepo& texts, TimeSpan delay);

}
