/*
 * Turns the publishing of a blueprint into an interruption and plays it. The daemon listens for
 * the command and reserves the interruption with the record, which may be null. The handler takes
 * the record when reserved, and when played either shows the notice or tells that the list is
 * full. The null record is the only sign that separates the two cases.
 */
#include "Features/CreatorStudio/Notice/NewPublishedBlueprintInterruption.h"

#include "Data/Tables/Blueprints/BlueprintSettings.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Features/CreatorStudio/Notice/NewPublishedBlueprintNoticeOpener.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Game/Popups/CommonPopupOpener.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

NewPublishedBlueprintNotiInterruptionReserveDaemon::NewPublishedBlueprintNotiInterruptionReserveDaemon(
    TransactionNotifier& notifier, InterruptionManager& interruptions)
    : _publishing(notifier.Subscribe<AddPublishedBlueprintCommand>(
          [&interruptions](const AddPublishedBlueprintCommand& command) {
              // The record is passed on unchecked, so that a failed publishing is reserved too and
              // the player hears of it.
              interruptions.Reserve(
                  InterruptionType::NewPublishedBlueprint,
                  std::make_shared<NewPublishedBlueprintNotiInterruptionArg>(command.PublishedBlueprintRecord));
          })) {}

void NewPublishedBlueprintNotiInterruptionHandler::OnReserved(const SharedInterruptionArgument& argument) {
    // The argument must be of this type, or the cast throws. A later reservation replaces the
    // blueprint kept here.
    _blueprint = dynamic_cast<const NewPublishedBlueprintNotiInterruptionArg&>(*argument).Blueprint;
}

Task<> NewPublishedBlueprintNotiInterruptionHandler::PlayAsync() {
    // The event goes out before either case starts, so listeners hear of both.
    _services.GameEventBus.OnBeforeInterruptionPlay(InterruptionType::NewPublishedBlueprint);
    // The pointer is handed over by value, so a running notice keeps its blueprint even if
    // _blueprint changes meanwhile.
    return _blueprint ? ShowAsync(_blueprint) : TellThatListIsFullAsync();
}

Task<> NewPublishedBlueprintNotiInterruptionHandler::ShowAsync(std::shared_ptr<PublishedBlueprintRecord> blueprint) {
    // Lives in the frame of the coroutine, so input is ignored through both waits below, and is
    // released as well when one of them throws.
    const Framework::InputIgnoreFlagScope ignored(_services.InputIgnoreFlag, *this);
    // The notice only looks the structure up and does not fetch it, so it has to be fetched first.
    // The loading flag covers this fetch, not the notice.
    co_await Framework::LoadingFlagUtils::WithLoading(_services.Structures.GetBlueprintAsync({blueprint->Guid}),
                                                      _services.LoadingFlag);
    co_await _services.Notices.ShowAsync(blueprint);
}

Task<> NewPublishedBlueprintNotiInterruptionHandler::TellThatListIsFullAsync() const {
    using Keys = PublishedBlueprintTextKeys;
    // The limit is put into the second text: a BlueprintMaxRegistrableCount of 20 would show as
    // 20. The task ends with the wait for the popup.
    return _services.Popups.Open(TermTextKeys::Notice)
        .ShowDescription(Keys::FailedPublishBlueprintMessage)
        .ShowSubDescription(FormattedTextKey(Keys::FailedPublishBlueprintSubMessageFormat,
                                             {TextArgument(_services.Settings.BlueprintMaxRegistrableCount)}))
        .ShowCloseButton(TermTextKeys::OK)
        .WaitAsync();
}

}
