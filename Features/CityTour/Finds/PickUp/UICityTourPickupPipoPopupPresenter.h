#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/OneFlow.h"
#include "Features/CityTour/Finds/PickUp/PickupPipoPopupResult.h"
#include "Model/Transactions/ItemUpdateCommitResult.h"

namespace Nimb::Data {
class PerkPipoDetailTable;
struct PerkPipoSettings;
}
namespace Nimb::Engine {
class Director;
}
namespace Nimb::Framework {
class Alert;
class InputIgnoreFlag;
}
namespace Nimb::Model {
enum class CityTourPerkPipoStatus;
}

namespace Nimb::Game {

class ChangeDayNightPerkPipoPickupBehaviour;
class UICityTourPickupButton;
class UIFullImagePipoGainPopupPresenter;
class UIPipoFullImageRenderPresenter;

// A Pipo who would like to come along, and what he wants for it.
class UICityTourPickupPipoPopupPresenter : public Component {
public:
    void LoadContents(PerkKey perkKey, CityTourPerkPipoStatus perkPipoStatus);
    // Ends when the popup does, at the latest.
    Task<PickupPipoPopupResult> WaitForAcceptAsync() const { return _result.GetTask(); }
    void HandleOnClickAcceptButton();

    void OnDestroy() override;
    static void Describe(ComponentRecord<UICityTourPickupPipoPopupPresenter>& record);

private:
    int GetNeedPickupItemAmount() const;
    int GetOwnedPickupItemAmount() const;
    void RefreshButton() const;
    Task<> AcceptAsync();
    Task<> PlayFilmAsync();
    PickupPipoPopupResult Classify(ItemUpdateCommitResult got) const;
    // The tour goes on meanwhile, so that only the shop is open to the player.
    Task<> AskAndMoveAsync();
    void TellMissing() const;

    Handle<UIFullImagePipoGainPopupPresenter> _fullImagePipoGainPopupPresenter;
    // In the popup, and in the film.
    Handle<UIPipoFullImageRenderPresenter> _pipo, _filmPipo;
    Handle<Director> _takeHomeLongTake;
    Handle<UICityTourPickupButton> _cityTourPickupButton;
    // May be missing.
    Handle<ChangeDayNightPerkPipoPickupBehaviour> _changeDayNightPerkPipoPickupBehaviour;
    std::string _idleAnimation = "IdleA01", _onClickAnimation = "SayHiR01";

    const Data::PerkPipoSettings* _settings = nullptr;
    const Data::PerkPipoDetailTable* _details = nullptr;
    const FunctionalItemTable* _functionalItemTable = nullptr;
    const FunctionalItemInventory* _inventory = nullptr;
    DisplayRecordValue* _display = nullptr;
    const PerkPipoRecordSet* _pipos = nullptr;
    ICityTourApiProcessor* _cityTourApiProcessor = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
    Framework::InputIgnoreFlag* _inputIgnoreFlag = nullptr;
    Framework::Alert* _alert = nullptr;
    CommonPopupOpener* _commonPopupOpener = nullptr;
    Container* _container = nullptr;
    Optional<IAcquisitionGuideService> _acquisitionGuideService;

    PerkKey _perkKey;
    CityTourPerkPipoStatus _pipoState{};
    bool _moveToAcquisition = false;
    // He is the player's by then, whatever becomes of the film.
    std::optional<PickupPipoPopupResult> _accepted;
    CompletionSource<PickupPipoPopupResult> _result;
    Subscription _changes;
    OneFlow _flow;
};

}
