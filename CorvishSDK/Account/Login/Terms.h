#pragma once

#include <functional>
#include <string>
#include <vector>

#include "CorvishSDK/Account/Login/TermsRecords.h"
#include "CorvishSDK/Core/ResponseCode.h"

namespace Nimb::CorvishSDK {

enum class TermsErrorCode { USER_CANCEL = 1, JSON_PARSING_ERROR, NOT_EXIST_DATA, SERVER_ERROR };

// Terms of service that a login may ask for. The device shows them; the account service hears of the answer.
namespace Terms {

struct Listener {
    std::function<void()> OnSucceeded;
    // The second says what the service said, and is unknown for all that went wrong here.
    std::function<void(TermsErrorCode, ResponseCode)> OnError;
};

void Set(const std::string& termsState, const std::string& termsRegion, const std::vector<TermsContent>& contents);
bool MustOpen();
// False when there is nothing to ask.
bool CheckAndOpen(Listener listener);
void Open(Listener listener);
// Tells the service what the player agreed to.
void UpdateTerms(std::function<void(ResponseCode)> done);

// Answers that belong to the device. They go along with the next login after a logout.
void SaveDeviceDependencyTermsToLocalDisk(const std::vector<TermsContentResponse>& answers);
std::vector<TermsContentResponse> GetDeviceDependencyTermsFromLocalDisk();
bool MustPostponeUntilLoggedIn();
void SendDeviceDependencyTermsWhenLogin();
bool MustDeviceDependencyTermsWhenLogin();
void DeleteDeviceDependencyTermsWhenLoginFlag();

// Answers that the service does not know yet.
void SaveTermsUpdateToLocalDisk(const std::vector<TermsContentResponse>& answers);
std::vector<TermsContentResponse> GetTermsUpdateFromLocalDisk();
void ClearTermsAgreed();

}

}
