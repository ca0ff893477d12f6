/*
 * Declares the component that feeds two reward presenters from the saved structure and the running
 * bill. Events only store a sum, and the frame update hands it on.
 */
#pragma once

#include "Base/Types/Amounts.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Editing/Fwd.h"

namespace Nimb::Game {

class UIConstructRewardGainGreenEssencePresenter;
class UIConstructRewardGainVeskMasterExpPresenter;

// Counts what the building will bring while it grows. Several blocks in a frame are one gain.
class UIConstructRewardGainGreenEssenceBuildModeDecorator : public Component {
public:
    void OnStart() override;
    void OnUpdate() override;
    static void Describe(ComponentRecord<UIConstructRewardGainGreenEssenceBuildModeDecorator>& record);

private:
    void HandleSaved();
    BlockPiece WorthOfSaved() const;

    Handle<UIConstructRewardGainGreenEssencePresenter> _greenEssencePresenter;
    Handle<UIConstructRewardGainVeskMasterExpPresenter> _veskMasterExpPresenter;
    IBlockPurchaseContext* _purchases = nullptr;
    SignalBus* _signalBus = nullptr;
    const BlockPiecePriceTable* _prices = nullptr;
    // Without a record the base is zero and the experience reward is hidden.
    Optional<SegmentRecord> _segmentRecord;
    Subscriptions _subscriptions;
    // Worth at the start or at the last save; bills are counted from here.
    BlockPiece _initUsedBlockPieceAmount;
    // Empty means that the presenters are already up to date.
    std::optional<BlockPiece> _changedBlockPieceAmount;
};

}
