/*
 * Declares a grid cell that reaches its block through a pointer and its look through handles.
 * LoadContents has to come before a tap, because the tap reads the block through that pointer.
 */
#pragma once

#include "Base/Types/BlockKeys.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Collections/Fwd.h"

namespace Nimb::Data {
struct BlockRichInfo;
}

namespace Nimb::Game {

class CollectingBookNewFlagPresenter;

// A block of a set. A tap is told by SelectedCollectingBookBlockCellSignal.
class UICollectingBookBlockCell : public Component {
public:
    void LoadContents(const Data::BlockRichInfo& info, bool isSelected);
    void SetSelected(bool isSelected);
    void OnClickBlockCell();
    static void Describe(ComponentRecord<UICollectingBookBlockCell>& record);

private:
    // The order counts, as the value goes to the state controller as a number: Locked is 0,
    // Unlocked 1, ToCome 2.
    enum class State { Locked, Unlocked, ToCome };
    State FSMState() const;

    // Its states are those above.
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<Framework::UIContentsLoaderBlockMesh> _uiContentsLoaderBlockMesh;
    Handle<CollectingBookNewFlagPresenter> _newFlagPresenter;
    Handle<Framework::UIElementBlockGradeBadge> _blockGradeBadge;
    Handle<SceneObject> _emissive, _selectedGo, _normalBgGo, _specialBgGo;
    SignalBus* _signalBus = nullptr;
    Framework::Alert* _alert = nullptr;
    const BlockUnlockInfoRecord* _blockUnlockInfoRecord = nullptr;

    // Not owned and null until the first load; the info has to outlive its use here.
    const Data::BlockRichInfo* _blockRichInfo = nullptr;
    bool _isSelected = false;
};

}
