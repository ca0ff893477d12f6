#include "CorvishSDK/Core/ServerEndPoint.h"

#include <fstream>
#include <sstream>

#include "CorvishSDK/Core/GameLanguageManager.h"
#include "CorvishSDK/Core/LoginData.h"
#include "CorvishSDK/Core/NativeDeviceInfo.h"
#include "CorvishSDK/Core/QuintarelConfig.h"
#include "CorvishSDK/Core/State.h"
#include "CorvishSDK/Core/UrlText.h"
#include "Engine/Core/ResourceFiles.h"
#include "Engine/Platform/Device.h"
#include "Engine/Records/Json.h"

namespace Nimb::CorvishSDK::ServerEndPoint {

namespace {

using Addresses = std::map<std::string, std::string>;

struct EndPointFile {
    // By environment and variant, such as "Dev" and "DevClone". Empty where only provisioning knows the server.
    Addresses Account, Logging, Ingame;
    std::string CustomerService, Policy, WordFilter, Links;

    static void Describe(Record<EndPointFile>& record) {
        using Self = EndPointFile;
        record.Field("account", &Self::Account);
        record.Field("logging", &Self::Logging);
        record.Field("ingame", &Self::Ingame);
        record.Field("customerService", &Self::CustomerService);
        record.Field("policy", &Self::Policy);
        record.Field("wordFilter", &Self::WordFilter);
        record.Field("links", &Self::Links);
    }
    static EndPointFile Load() {
        std::ostringstream text;
        text << std::ifstream(FindResource("QuintarelSettings/ServerEndPoints.json")).rdbuf();
        return Json::Read<EndPointFile>(text.str());
    }
};

std::string Choose(const Addresses& addresses) {
    const bool isClone = ReceptionConfig::CurrentReceptionServerType() == ReceptionType::Clone;
    const std::string name = EnumName(QuintarelConfig::GetEnvironment()) + (isClone ? "Clone" : "");
    const auto found = addresses.find(name);
    if (found == addresses.end()) throw ArgumentException("There is no address for the environment " + name + ".");
    return found->second;
}

struct EndPoints {
    EndPointFile File = EndPointFile::Load();
    std::map<std::string, std::string> Game;
    std::map<std::string, std::vector<std::string>> Resource;
    std::string Reception = Choose(File.Account);
    std::string Logging = Choose(File.Logging);
    std::string Ingame = Choose(File.Ingame);
    std::string ResourceHash;
};

std::string InPlayersLanguage(const std::string& site, const std::string& page) {
    return InFull(site) + "/" + GetISOCode(GameLanguageManager::CurrentLanguage()) + page;
}

}

void Set(const std::vector<std::string>& gameEndPoint, const std::vector<std::string>& resourceEndPoint) {
    std::map<std::string, std::string> game;
    // A name at the end without an address is passed by.
    for (std::size_t i = 0; i + 1 < gameEndPoint.size(); i += 2) {
        if (!game.emplace(gameEndPoint[i], gameEndPoint[i + 1]).second) {
            throw ArgumentException("There are two game servers named " + gameEndPoint[i] + ".");
        }
    }
    std::map<std::string, std::vector<std::string>> resource;
    for (std::size_t i = 0; i + 1 < resourceEndPoint.size(); i += 2) {
        resource[resourceEndPoint[i]].push_back(resourceEndPoint[i + 1]);
    }
    State<EndPoints>().Game = std::move(game);
    State<EndPoints>().Resource = std::move(resource);
}

void Set(const std::string& account, const std::string& logging, const std::string& ingame) {
    auto& endPoints = State<EndPoints>();
    if (!account.empty()) endPoints.Reception = account;
    endPoints.Logging = logging;
    endPoints.Ingame = ingame;
}

const std::map<std::string, std::string>& Game() { return State<EndPoints>().Game; }
const std::map<std::string, std::vector<std::string>>& Resource() { return State<EndPoints>().Resource; }
const std::string& Reception() { return State<EndPoints>().Reception; }
const std::string& Logging() { return State<EndPoints>().Logging; }
const std::string& Ingame() { return State<EndPoints>().Ingame; }
std::string InFull(const std::string& address) {
    return address.find("://") == std::string::npos ? Reception() + address : address;
}
std::string WordFilter() { return InFull(State<EndPoints>().File.WordFilter); }
std::string Links() { return InFull(State<EndPoints>().File.Links); }

std::string CustomerService(const std::string& extraPayload) {
    const std::string base = InFull(State<EndPoints>().File.CustomerService);
    if (!LoginData::IsLoggedIn()) return base;
    return base + "?" +
           JoinQuery({{"bundleId", ApplicationInfo::BundleId()},
                      {"userMid", LoginData::Session().Member().mid},
                      {"osType", DevicePlatform::String},
                      {"osVersion", Device::OperatingSystem()},
                      {"deviceModel", Device::Model()},
                      {"gameVersion", ApplicationInfo::Version()},
                      {"gameDataVersion", State<EndPoints>().ResourceHash},
                      {"userLang", GetISOCode(GameLanguageManager::CurrentLanguage())},
                      {"extra", extraPayload}});
}

std::string CustomerServicePage(const std::string& page) {
    return InPlayersLanguage(State<EndPoints>().File.CustomerService, page);
}
std::string PolicyPage(const std::string& page) { return InPlayersLanguage(State<EndPoints>().File.Policy, page); }
std::string TermsOfService() { return PolicyPage("/terms-of-service"); }
std::string PrivacyPolicy() { return PolicyPage("/privacy"); }
void SetResourceHash(std::string hash) { State<EndPoints>().ResourceHash = std::move(hash); }

}
