#pragma once

#include "Engine/Interface/LayoutGroup.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// On a card at the right edge: notices lie beside it for as long as it is there.
class NoticesAsideBehaviour : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;
    static void Describe(ComponentRecord<NoticesAsideBehaviour>& record);

private:
    int _distance = 0;
    const UILayerManager* _layers = nullptr;
    Handle<VerticalLayoutGroup> _notices;
};

}
