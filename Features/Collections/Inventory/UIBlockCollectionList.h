#pragma once

#include <vector>

#include "Base/Types/BlockKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Core/FunctionRef.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Collections/Fwd.h"

namespace Nimb::Data {
struct BlockDetailInfo;
}

namespace Nimb::Game {

class BlockInventoryScrollView;

// Blocks of the game, whether or not the player has them. A tap tells all about one.
class UIBlockCollectionList : public Component {
public:
    void OnStart() override;
    void OnDestroy() override { _selection.Dispose(); }
    static void Describe(ComponentRecord<UIBlockCollectionList>& record);

protected:
    // Those that the filter lets through.
    void Show(FunctionRef<bool(const Data::BlockDetailInfo&)> filter);

    Handle<BlockInventoryScrollView> _scrollView;

private:
    void OpenDetail(BlockKey block);

    const BlockRichTable* _blockRichTable = nullptr;
    const BlockListSortComparer* _sortComparer = nullptr;
    BlockDetailPopupOpener* _blockDetailPopupOpener = nullptr;
    SignalBus* _signalBus = nullptr;
    std::vector<BlockKey> _filteredKeys;
    Subscription _selection;
};

}
