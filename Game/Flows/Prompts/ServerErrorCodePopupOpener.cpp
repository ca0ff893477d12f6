/*
 * Turns a failed request into a system popup and completes once the player has closed it. The
 * public OpenAsync unpacks the exception: a server's failure goes on by its code, and everything
 * else gets the general text about a lost server. All paths meet in the last OpenInternalAsync,
 * which plays the sound and opens the popup, or throws once the opener is disposed.
 */
#include "Game/Flows/Prompts/ServerErrorCodePopupOpener.h"

#include "Base/Scenes/EngineApp.h"
#include "Base/Types/Response.h"
#include "Data/Texts/EmbeddedTextRepo.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Framework/Screens/Messages/SystemPopupOpener.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/System/ISoundPlayer.h"
#include "Model/Records/Wire/Errors.h"

namespace Nimb::Game {

namespace {

// The start of a request's id, by which the support finds it.
constexpr std::size_t shownRequestId = 13;

}

Task<> ServerErrorCodePopupOpener::OpenAsync(std::exception_ptr error, Guid requestId) {
    try {
        // A null error throws nothing here and gets the general text too.
        if (error) std::rethrow_exception(error);
    } catch (const RpcException& failure) {
        // The code is passed by value, so the coroutine has its own copy when this handler has
        // ended.
        return OpenAsync(failure.Detail, requestId, error);
    } catch (...) {
        // The player need not know more than that the server is gone.
    }
    return OpenInternalAsync(EmbeddedTextRepo::Get(ErrorTextKeys::ServerRequestFailedDisconnectDesc));
}

Task<> ServerErrorCodePopupOpener::OpenAsync(std::string code, Guid requestId, std::exception_ptr error) {
    // Codes are compared exactly, case included. Any other spelling falls through to the last
    // branch.
    if (code == "SVR_ERROR_10015_DUPLICATE_LOGIN_DETECTED") {
        co_await OpenInternalAsync(_textRepo[CommonTextKeys::DuplicateLoginDetected]);
        EngineApp::Instance().Quit();
        // Not null here, since this overload is called only with an exception that has just been
        // caught.
        std::rethrow_exception(error);
    }
    if (code == "SVR_ERROR_10014_AUTHENTICATION_EXPIRED") {
        co_await OpenInternalAsync(_textRepo[CommonTextKeys::AuthenticationExpired]);
    } else if (code == "SVR_ERROR_20005_DEPRECATED_PATCH_DATA_VERSION") {
        co_await OpenInternalAsync(EmbeddedTextRepo::Get(CorvishTextKeys::DeprecatedPatchData_Message));
    } else if (code == "SVR_ERROR_10013_ALL_USERS_KICKED") {
        co_await OpenInternalAsync(TermTextKeys::Notice, EmbeddedTextRepo::Get(CorvishTextKeys::AskMaintenanceMessage));
    } else if (code == "SVR_ERROR_50003_NOT_EXIST_USER") {
        co_await OpenInternalAsync(_textRepo[SettingsPopupTextKeys::MessageQuitGameAccountNoExistUser]);
    } else if (code == "SVR_ERROR_10011_INVALID_REQUEST_TIME") {
        co_await OpenInternalAsync(EmbeddedTextRepo::Get(ErrorTextKeys::InvalidRequestTime));
    } else {
        // Thirteen characters are eight digits, a hyphen and four digits:
        // 0123abcd-4567-89ab-cdef-0123456789ab is shown as 0123abcd-4567.
        co_await OpenInternalAsync(TermTextKeys::Error, DescribeServerError(code),
                                   requestId.ToString().substr(0, shownRequestId));
    }
}

Task<> ServerErrorCodePopupOpener::OpenInternalAsync(std::string description) {
    return OpenInternalAsync(TermTextKeys::Error, std::move(description));
}

Task<> ServerErrorCodePopupOpener::OpenInternalAsync(TextKey title, std::string description,
                                                     std::string subDescription) {
    // Comes before the sound and the popup. As this is a coroutine, the caller meets the exception
    // through the task.
    if (_disposed) throw OperationCancelledException();
    _soundPlayer.PlayOneShot(Framework::SoundEventNames::AlertNegative);
    co_await _systemPopupOpener.Open(
        title, [description, subDescription, ok = _textRepo[TermTextKeys::OK]](const auto& builder) {
            // Empty for all codes that have a text of their own, and then the popup gets no second
            // line.
            if (!subDescription.empty()) builder.ShowSubDescription(subDescription);
            return builder.ShowDescription(description).ShowCloseButton(ok).WaitAsync();
        });
}

}
