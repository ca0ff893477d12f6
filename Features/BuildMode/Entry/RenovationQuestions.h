#pragma once

#include "Base/Records/Price.h"
#include "Engine/Injection/Argument.h"
#include "Features/BuildMode/Entry/Fwd.h"
#include "Framework/Screens/Messages/CommonPopupBuilder.h"

namespace Nimb::Data {

struct AttractionRenovationSettings;
class BlockPieceSettings;
class FunctionalItemTable;

}

namespace Nimb::Framework {

struct IAlert;
class TopCurrencyListOpener;

}

namespace Nimb::Game {

class CommonPopupOpener;

// Where the player goes from an attraction that he wants to change.
enum class RenovationWish { Stay, PlacePipos, Renovate };

// What the player is asked and told before an attraction is renovated.
class RenovationQuestions : public Object {
public:
    struct Prices {
        const AttractionRenovationSettings& Renovation;
        const BlockPiecePriceTable& Blocks;
        const BlockPieceSettings& Exchange;
        const FunctionalItemTable& Items;
    };
    struct Player {
        const SegmentRecordSet& Segments;
        const PipoMannequinRecordSet& Mannequins;
        const WalletRecord& Wallet;
        const FunctionalItemInventory& Items;
        const UserRecord& User;
    };

    RenovationQuestions(const Prices& prices, const Player& player, const ReplacementBlockTable& replacements,
                        Network::IAttractionInfoRepo& infos, CommonPopupOpener& popups, INotEnoughOpener& notEnough,
                        Framework::TopCurrencyListOpener& currencies, IAlert& alert,
                        Optional<IBuildModeStarter> pipoPlacement, Container& container)
        : _prices(prices),
          _player(player),
          _replacements(replacements),
          _infos(infos),
          _popups(popups),
          _notEnough(notEnough),
          _currencies(currencies),
          _alert(alert),
          _pipoPlacement(pipoPlacement),
          _container(container) {}

    // Only a renovation that has not begun costs anything. Throws an ArgumentOutOfRangeException for an attraction that
    // does not stand yet.
    Task<RenovationWish> AskAsync(std::shared_ptr<SegmentRecord> segmentRecord);

private:
    Task<bool> AskToBeginAsync(std::shared_ptr<SegmentRecord> segmentRecord);
    Task<bool> ConfirmSignatureRenovationAsync();
    Task<bool> ConfirmRenovationAsync(StructureModel structure, bool userIsOriginMaker);
    // A permit that the player has, else crystals.
    Price FindPrice() const;

    const Prices _prices;
    const Player _player;
    const ReplacementBlockTable& _replacements;
    Network::IAttractionInfoRepo& _infos;
    CommonPopupOpener& _popups;
    INotEnoughOpener& _notEnough;
    Framework::TopCurrencyListOpener& _currencies;
    IAlert& _alert;
    const Optional<IBuildModeStarter> _pipoPlacement;
    Container& _container;
};

}
