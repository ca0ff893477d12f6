/*
 * A category is the data source of one section: it knows its keys and fills cells when the list
 * asks. The group presenter makes the categories for a gate, and taps in any of them come back to
 * it through the handler given to Init.
 */
#pragma once

#include <functional>
#include <vector>

#include "Base/Types/LevelKeys.h"
#include "Engine/Interface/UIText.h"
#include "Features/Gacha/Fwd.h"
#include "Game/Previews/Lists/CategoryPresenter.h"

namespace Nimb::Data {
struct PipoCollectionInfo;
struct PipoGachaPipoGroupInfo;
}
namespace Nimb::Framework {
class SimpleFSMController;
class UIElementImageAsync;
}

namespace Nimb::Game {

class PipoFullImageTalentInfoPopupOpener;
class UICategoryListPresenter;

// One group of Pipos behind a gate.
class PerkPipoGachaCategoryPresenter : public CategoryPresenter {
public:
    // Has to come before the first GetCell, which copies the handler into the cell.
    void Init(std::function<void(PerkKey)> onClickCell) { _onClickCellHandler = std::move(onClickCell); }
    // The season is null for Pipos of every day.
    void LoadContents(const PipoGachaPipoGroupInfo& group, const PipoCollectionInfo& collection,
                      const SeasonInfo* season);

    // Zero until LoadContents has stored the keys.
    int ItemCount() const override { return static_cast<int>(_perkKeys.size()); }
    SceneObject& GetCell(RowCellProvider& rowCellProvider, int index) override;
    static void Describe(ComponentRecord<PerkPipoGachaCategoryPresenter>& record);

private:
    Handle<Framework::UIElementImageAsync> _backgroundImage, _seasonTitle, _seasonBadge;
    // Of every day, or of a season.
    Handle<Framework::SimpleFSMController> _fsmController;
    Handle<UIText> _regularTitle;
    // Passed to the RowCellProvider, and has to carry a UIPipoCellPresenter, which GetCell takes
    // for granted.
    Handle<SceneObject> _cellTemplate;
    const TextRepo* _textRepo = nullptr;
    const PerkPipoRecordSet* _pipoRecordSet = nullptr;

    // In the order of the collection; the index of a cell is an index into this list.
    std::vector<PerkKey> _perkKeys;
    std::function<void(PerkKey)> _onClickCellHandler;
};

// Everybody who may come through a gate. A tap tells more of a Pipo.
class UIPerkPipoGachaPipoGroupPresenter : public Component {
public:
    void LoadContents(PipoGachaGateKey gateKey);
    // Shared by the cells of all categories.
    void HandleOnPipoClick(PerkKey perkKey);
    static void Describe(ComponentRecord<UIPerkPipoGachaPipoGroupPresenter>& record);

private:
    // Besides making the category, it appends that group's Pipos to _totalPerkKey.
    PerkPipoGachaCategoryPresenter& AddCategory(PipoGachaGroupKey group);

    Handle<UICategoryListPresenter> _categoryListPresenter;
    // Template for the categories, hidden by LoadContents and never loaded itself.
    Handle<PerkPipoGachaCategoryPresenter> _categoryPresenter;
    const PipoGachaGateTable* _pipoGachaGateTable = nullptr;
    const PipoGachaPipoGroupTable* _pipoGachaPipoGroupTable = nullptr;
    const PipoCollectionTable* _pipoCollectionTable = nullptr;
    const SeasonTable* _seasonTable = nullptr;
    PipoFullImageTalentInfoPopupOpener* _pipoFullImageTalentInfoPopupOpener = nullptr;
    Container* _diContainer = nullptr;

    // At their best.
    std::vector<std::pair<PerkKey, Level>> _totalPerkKey;
};

}
