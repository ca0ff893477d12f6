#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Interface/UIText.h"
#include "Features/Production/Fwd.h"

namespace Nimb::Game {

// A step of happiness, and what the fountain pays for it.
class UICoinFountainSupplyDetailCell : public Component {
public:
    void LoadContents(const Data::HappinessPointData& step);
    void SetActiveNewDot(bool isShown) { _newDot->SetActive(isShown); }
    static void Describe(ComponentRecord<UICoinFountainSupplyDetailCell>& record);

private:
    // Neither stands in every cell.
    Handle<UIText> _requiredPointText;
    Handle<SceneObject> _newDot;
    Handle<UIText> _descriptionText;
    const TextRepo* _textRepo = nullptr;
    const TimeSpanFormatter* _timeSpanFormatter = nullptr;
    Named<Seconds, "BlockPieceSupplyPeriodSec"> _blockPieceSupplyPeriod;
};

// All steps, with the one that the village has reached in the middle.
class UICoinFountainSupplyDetailPopupBehaviour : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<UICoinFountainSupplyDetailPopupBehaviour>& record);

private:
    ListViewItem* ProvideItem(int index);

    Handle<ListView> _listView;
    // From the beginning of the view to the step of the village.
    float _focusOffset = 50;
    Container* _container = nullptr;
    const HappinessPointDataTable* _table = nullptr;
    HappinessPointRecord* _happinessPointRecord = nullptr;
    int _currentLevel = 0;
};

}
