#include "Engine/Native/NativeBridge.h"

// Classes of the device that have little to do on a desktop.
namespace Nimb::Engine {

namespace {

class CorvishSDK : public NativeObject {
public:
    CorvishSDK() { Method("initialize", &CorvishSDK::Initialize); }

private:
    void Initialize(const NativeReference&) {}
};

// Nothing here has events of its own to report.
class BreadcrumbManager : public NativeObject {
public:
    BreadcrumbManager() { Method("initialize", &BreadcrumbManager::Initialize); }

private:
    void Initialize(const NativeReference&) {}
};

// On a desktop a program may do what its user may do.
class PermissionChecker : public NativeObject {
public:
    PermissionChecker() {
        Method("hasPermission", &PermissionChecker::HasPermission);
        Method("requestPermission", &PermissionChecker::RequestPermission);
    }

private:
    bool HasPermission(const std::string&) { return true; }
    void RequestPermission(const NativeReference&, const std::string&, const NativeReference& delegate) {
        Native::CallBack(delegate, "onAllowed");
    }
};

const RegisterNativeClass<CorvishSDK> registeredCorvishSDK("com.corvish.core.CorvishSDK");
const RegisterNativeClass<BreadcrumbManager> registeredBreadcrumbManager("com.corvish.breadcrumb.BreadcrumbManager");
const RegisterNativeClass<PermissionChecker> registeredPermissionChecker("com.corvish.core.PermissionChecker");

}

}
