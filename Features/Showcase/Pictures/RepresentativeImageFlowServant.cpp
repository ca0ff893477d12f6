/*
 * Sends a new village picture to the server and keeps the local side in step. The upload service
 * encodes and uploads, then replaces the picture in the repo; the servant adds an alert on failure
 * and the counting on success. It also cuts pictures to the common size and collects the player's
 * own ones.
 */
#include "Features/Showcase/Pictures/RepresentativeImageFlowServant.h"

#include "Base/Types/EnumHelper.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Engine/Core/Log.h"
#include "Engine/Tasks/Await.h"
#include "Features/Showcase/Pictures/RepresentativeImageRepo.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Previews/Pictures/PictureSizes.h"
#include "Model/Transactions/Commands/CollectingCommands.h"
#include "Model/Transactions/Commands/EventCommands.h"
#include "Model/Transactions/Transactor.h"
#include "Network/Player/RepresentativeImageApi.h"
#include "Protocol/Services/CommunityService.pb.h"

namespace Nimb::Game {

Task<bool> RepresentativeImageUploadService::UploadAsync(RepresentativeImageSlotType slot,
                                                         std::shared_ptr<Texture2D> picture) {
    constexpr int quality = 90;
    try {
        // The pixels are taken before the worker starts, so the texture object itself is not
        // touched there.
        const std::vector<std::uint8_t> file =
            co_await RunOnWorker([pixels = picture->Pixels()] { return EncodeJpeg(pixels, quality); });
        const auto answer = co_await _representativeImageApi.ChangeRepresentativeImageAsync(
            slot, std::string(file.begin(), file.end()));
        // Comes after the answer, which brings the address. A failed upload thus leaves the old
        // picture in place.
        _representativeImageRepo.ReplaceMyImage(slot, answer->url(), std::move(picture));
        co_return true;
    } catch (const OperationCancelledException&) {
        // Cancelling is not a failed upload: it goes on to the caller, so no alert appears for it.
        throw;
    } catch (const Exception&) {
        Log::Exception(std::current_exception());
        co_return false;
    }
}

Task<TakeRepresentativeResult> RepresentativeImageFlowServant::RegisterImageAsync(RepresentativeImageSlotType slot,
                                                                                  Picture newImage) {
    using enum TakeRepresentativeResult::Type;
    // Passes a copy of the pointer, as the picture is still needed for the result.
    if (!co_await _uploads.UploadAsync(slot, newImage)) {
        _alert.Pop(RepresentativeImageTextKeys::FailUploadImage);
        co_return TakeRepresentativeResult{Failed};
    }
    // Comes after the check, or failed tries would be counted too.
    CountRegistration();
    co_return TakeRepresentativeResult{Completed, slot, std::move(newImage)};
}

// As the server does.
void RepresentativeImageFlowServant::CountRegistration() {
    TransactorUtils::Commit(
        _transactor,
        Transaction(TransactionType::RegisterRepImage,
                    {std::make_shared<IncreaseCollectingDetailCommand>(PlayEventType::RegisterRepImage),
                     std::make_shared<IncreaseEventCollectingCountCommand>(PlayEventType::Event_RegisterRepImage)}));
}

std::map<RepresentativeImageSlotType, Task<RepresentativeImageFlowServant::Picture>>
RepresentativeImageFlowServant::BuildGetMyImageTasks() {
    std::map<RepresentativeImageSlotType, Task<Picture>> tasks;
    for (const auto slot : EnumHelper::GetValues<RepresentativeImageSlotType>()) {
        // The caller gets tasks and not pictures, so one slow slot need not hold up the others. A
        // slot without an address yields null.
        tasks.emplace(slot, _repo.GetMyImageAsync(slot));
    }
    return tasks;
}

RepresentativeImageFlowServant::Picture RepresentativeImageFlowServant::ResizeTexture(const Texture2D& source) const {
    Picture picture = MakeOwned<Texture2D>(PictureSizes::FitMiddle(source.Pixels(), _resolution));
    // With a repeating texture, filtering at one edge would mix in pixels from the opposite edge.
    picture->Wrap = WrapMode::Clamp;
    return picture;
}

}
