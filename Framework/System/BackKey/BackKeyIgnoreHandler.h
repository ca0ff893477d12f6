#pragma once

#include "Engine/Core/Object.h"
#include "Framework/System/BackKey/BackKeyManager.h"

namespace Nimb::Framework {

// Tells the player when the key is dead because it is still locked.
class BackKeyIgnoreHandler : public Object, public IBackKeyIgnoreHandler {
public:
    BackKeyIgnoreHandler(const IFeatureLock& featureLock, IAlert& alert) : _featureLock(featureLock), _alert(alert) {}
    void Handle() override;

private:
    const IFeatureLock& _featureLock;
    IAlert& _alert;
};

}
