#pragma once

#include <filesystem>
#include <optional>
#include <string>

#include "CorvishSDK/Account/Fwd.h"

namespace Nimb::CorvishSDK {

// Whoever has the secret has the guest's account. There is no other way back to it.
struct GuestLoginInfo {
    std::string mid, guestSecret;

    bool operator==(const GuestLoginInfo&) const = default;
    static void Describe(Record<GuestLoginInfo>& record);
};

// Keeps the guest's secret twice, in a file and among the preferences, so that one may be lost.
namespace GuestLoginKeyChain {

// The settings at this time choose which guest it is: each environment and server variant has its own.
void Init();
std::optional<GuestLoginInfo> Get();
void Set(const GuestLoginInfo& loginInfo);
void Clear();
// Writes the file anew when only the copy is left.
void SaveKeychainFileFromLocalLoginInfo();
std::filesystem::path GetKeyChainFilePath();

}

}
