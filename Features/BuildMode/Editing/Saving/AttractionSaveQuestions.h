#pragma once

#include "Base/Records/StructureModel.h"
#include "Base/Types/Amounts.h"
#include "Engine/Core/Object.h"
#include "Engine/Injection/Argument.h"
#include "Features/BuildMode/Editing/Fwd.h"
#include "Framework/Screens/Messages/CommonPopupBuilder.h"

namespace Nimb::Data {

class BlockPieceSettings;
struct MembershipSettings;

}

namespace Nimb::Framework {

class GlobalEtcAssetCatalog;
struct IAlert;

}

namespace Nimb::Game {

// What the player is asked and told before an attraction is saved.
class AttractionSaveQuestions : public Object {
public:
    AttractionSaveQuestions(BuildModeQuestions& questions, const BlockPieceSettings& exchange,
                            const BlockPiecePriceTable& prices, Optional<const Framework::GlobalEtcAssetCatalog> colors,
                            const MembershipSettings& membership, IAcquisitionGuideService& guides, IAlert& alert)
        : _questions(questions),
          _exchange(exchange),
          _prices(prices),
          _colors(colors),
          _membership(membership),
          _guides(guides),
          _alert(alert) {}

    // What the blocks bring when the attraction opens.
    GreenEssence GainOf(const StructureModel& structure) const;
    // The first button opens the attraction. The second one saves it for later, where the player may leave.
    Task<Framework::CommonPopupResult> AskPublishAsync(GreenEssence gain, bool mustPublish);
    // The first button saves, the second one does not.
    Task<Framework::CommonPopupResult> AskSaveBeforeExitAsync();
    Task<> TellMembershipExpiredAsync();
    void TellNotSaved();

private:
    Task<> GoToMembershipAsync();

    BuildModeQuestions& _questions;
    const BlockPieceSettings& _exchange;
    const BlockPiecePriceTable& _prices;
    const Optional<const Framework::GlobalEtcAssetCatalog> _colors;
    const MembershipSettings& _membership;
    IAcquisitionGuideService& _guides;
    IAlert& _alert;
};

}
