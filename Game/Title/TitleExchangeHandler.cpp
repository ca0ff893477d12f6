/*
 * Turns failed requests into prompts over the title and writes patch sizes for display. An
 * RpcException leads to a prompt chosen by its detail text, while other failures share one general
 * prompt. The prompt object is only borrowed, so it has to outlive the handler.
 */
#include "Game/Title/TitleExchangeHandler.h"

#include "Base/Types/Response.h"
#include "Data/Texts/EmbeddedTextRepo.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Model/Records/Wire/Errors.h"

namespace Nimb::Game {

// The retry count stays unnamed because it has no influence: the question is the same at each
// attempt.
Task<bool> TitleExchangeHandler::ConfirmRetry(int) {
    return PromptUtils::PromptYesNoAsync(_prompt, ErrorTextKeys::ServerRequestRetryTitle,
                                         ErrorTextKeys::ServerRequestRetryDesc, EmbeddedTermTextKeys::OK,
                                         EmbeddedTermTextKeys::Reconnect);
}

Task<> TitleExchangeHandler::BeforeKick(std::exception_ptr exception, Guid requestId) {
    try {
        // Rethrowing is how the type of the error is learned. A null exception throws nothing and
        // ends at the general prompt below.
        if (exception) std::rethrow_exception(exception);
    } catch (const RpcException& error) {
        return PromptServerErrorAsync(error.Detail, requestId);
    } catch (...) {
        // The player need not know more than that the server is gone.
    }
    return PromptUtils::PromptAsync(_prompt, ErrorTextKeys::ServerRequestFailedDisconnectTitle,
                                    ErrorTextKeys::ServerRequestFailedDisconnectDesc, EmbeddedTermTextKeys::OK);
}

Task<> TitleExchangeHandler::PromptServerErrorAsync(std::string detail, Guid requestId) {
    const auto prompt = [this](const TextKey& title, const TextKey& message) {
        return PromptUtils::PromptAsync(_prompt, title, message);
    };
    if (detail == "SVR_ERROR_20005_DEPRECATED_PATCH_DATA_VERSION") {
        return prompt(ErrorTextKeys::ServerRequestFailedDisconnectTitle, CorvishTextKeys::DeprecatedPatchData_Message);
    }
    if (detail == "SVR_ERROR_10013_ALL_USERS_KICKED") {
        return prompt(TermTextKeys::Notice, CorvishTextKeys::AskMaintenanceMessage);
    }
    if (detail == "SVR_ERROR_10011_INVALID_REQUEST_TIME") {
        return prompt(ErrorTextKeys::ServerRequestFailedDisconnectTitle, ErrorTextKeys::InvalidRequestTime);
    }
    // A detail that equals none of the codes above is put into words by DescribeServerError, with
    // at most the first 13 characters of the request id beneath it.
    return _prompt.PromptWithSubDescriptionAsync(EmbeddedTextRepo::Get(TitleSceneTextKeys::AskQuit_Title),
                                                 DescribeServerError(detail), requestId.ToString().substr(0, 13),
                                                 EmbeddedTextRepo::Get(EmbeddedTermTextKeys::OK));
}

std::string TitlePatchUtils::FormatPatchSize(std::uint64_t sizeInByte) {
    if (sizeInByte < 1024) return std::to_string(sizeInByte) + "B";
    // The shifts round down: 1536 bytes give 1KB, 1048575 give 1023KB and 1048576 give 1MB. There
    // is no larger unit, so 2147483648 bytes give 2048MB.
    if (sizeInByte >> 20) return std::to_string(sizeInByte >> 20) + "MB";
    return std::to_string(sizeInByte >> 10) + "KB";
}

}
