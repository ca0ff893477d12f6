/*
 * Registers the bubble's owner as a pin group while the village is decorated, and hides the bubble
 * and deselects the site before it takes the group away.
 */
#include "Features/Restoration/Sites/Bubbles/ResourceSiteBubbleDecorator.h"

#include "Base/Records/PinGroupKey.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/Restoration/Sites/SiteSelection.h"
#include "Framework/Pins/PinGroupRegistry.h"

namespace Nimb::Game {

void ResourceSiteBubbleDecorator::Decorate() { _pinGroups->Register(Owner(), PinGroupKey::ResourceSiteBubble); }

void ResourceSiteBubbleDecorator::Undecorate() {
    _selection->HideBubbleAndSiteDeselect();
    _pinGroups->Unregister(Owner());
}

void ResourceSiteBubbleDecorator::Describe(ComponentRecord<ResourceSiteBubbleDecorator>& record) {
    using Self = ResourceSiteBubbleDecorator;
    record.Injects<&Self::_pinGroups, &Self::_selection>();
}

}
