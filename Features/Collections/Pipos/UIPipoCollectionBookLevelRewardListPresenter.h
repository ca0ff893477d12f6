/*
 * Declares a list of level rewards and the cell it is made of. The list owns the logic: it picks
 * each cell's state and gauge and gives it a callback, while the cell just displays them and
 * passes a tap back. Claims start from the list, for the collection it loaded last.
 */
#pragma once

#include <functional>
#include <vector>

#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/Collections/Fwd.h"

namespace Nimb::Data {
struct PipoCollectionInfo;
struct PipoCollectionLevelRewardInfo;
}

namespace Nimb::Game {

class CollectionGainFlow;
class PipoCollectionBookPanelServant;
class PipoCollectionBookService;

// What a set of Pipos pays for one sum of their levels.
class UIPipoCollectionBookLevelRewardListCellPresenter : public Component {
public:
    // Cast to int as the state of _lockFSMController, so Locked, Active and Received have to keep
    // the order of its states.
    enum class State { Locked, Active, Received };

    // The gauge leads here from the reward before.
    void LoadContents(const Data::PipoCollectionLevelRewardInfo& reward, State state, float gauge,
                      std::function<void()> onClick);
    void HandleOnClick() { _onClick(); }
    // Lets the list start the gains at the icon of the tapped cell.
    Vector2 RewardIconPosition() const;
    static void Describe(ComponentRecord<UIPipoCollectionBookLevelRewardListCellPresenter>& record);

private:
    // Filled from 0 to 1; the list clamps the value before passing it.
    Handle<SlicedFilledImage> _leftBar;
    // Its states are those above.
    Handle<Framework::SimpleFSMController> _lockFSMController;
    Handle<UIText> _levelText;
    Handle<Framework::UIContentsLoaderItemInfo> _itemInfo;
    std::function<void()> _onClick;
};

// All of them, in their order. A tap on one takes whatever is reached.
class UIPipoCollectionBookLevelRewardListPresenter : public Component {
public:
    void LoadContents(const Data::PipoCollectionInfo& info);
    static void Describe(ComponentRecord<UIPipoCollectionBookLevelRewardListPresenter>& record);

private:
    using Cell = UIPipoCollectionBookLevelRewardListCellPresenter;

    void HandleOnBubbleClick(int index);
    Task<> ReceiveAsync(int index);

    Handle<Transform> _content;
    // Copied for each new cell and not filled itself.
    Handle<SceneObject> _cellTemplate;
    Container* _diContainer = nullptr;
    const PipoCollectionBookService* _pipoCollectionBookService = nullptr;
    const Model::PipoCollectionRecordSet* _pipoCollectionRecordSet = nullptr;
    PipoCollectionBookPanelServant* _pipoCollectionBookPanelServant = nullptr;
    CollectionGainFlow* _gains = nullptr;

    // Borrowed from the last LoadContents and null before it. Cells get their callbacks in that
    // same call, so a tap finds it set.
    const Data::PipoCollectionInfo* _info = nullptr;
    // Cell i shows reward i of the loaded set. There may be more cells than rewards, and the
    // surplus is inactive.
    std::vector<Handle<Cell>> _cells;
    OneFlow _claiming;
};

}
