#pragma once

#include <map>
#include <optional>
#include <string>

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

// Who is signed in to the platform.
struct ILoginManager {
    virtual ~ILoginManager() = default;
    // Empty when nobody is.
    virtual std::string Mid() const = 0;
};

enum class TitleVersionType { Version, Mid, DataVersion };

// Tells on the title screen what players are asked for when they report a fault.
class VersionStringBehaviour : public Component {
public:
    void SetUserMID(const std::string& mid) { Set(TitleVersionType::Mid, mid); }
    void SetDataVersion(const std::string& dataVersion);
    void Refresh();

    void OnAwake() override;
    static void Describe(ComponentRecord<VersionStringBehaviour>& record);

private:
    // Not before it is awake.
    void Set(TitleVersionType type, std::string value);

    Handle<UIText> _text;
    Optional<ILoginManager> _loginManager;
    std::optional<std::map<TitleVersionType, std::string>> _versionInfoDic;
};

}
