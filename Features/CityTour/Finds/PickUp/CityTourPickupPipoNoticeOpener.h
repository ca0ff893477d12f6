/*
 * Splits a notice into the component that sits on its view and holds the texts, and the opener
 * that creates the view. The opener keeps no list of what it has shown, so each call makes a
 * notice of its own.
 */
#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/RectTransform.h"
#include "Engine/Tasks/Task.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Engine {
class UIText;
}
namespace Nimb::Framework {
class UILayerManager;
}

namespace Nimb::Game {

class UICityTourPickupPipoNoticePresenter : public Component {
public:
    // The title may be empty.
    void LoadContents(const std::string& title, const std::string& detail) const;
    static void Describe(ComponentRecord<UICityTourPickupPipoNoticePresenter>& record);

private:
    // May be missing.
    Handle<UIText> _titleText;
    // Needed in both views, and used without a check.
    Handle<UIText> _detailText;
};

// Says a word in between, which goes by itself.
class CityTourPickupPipoNoticeOpener : public Object {
public:
    CityTourPickupPipoNoticeOpener(const Framework::UILayerManager& layers, const TextRepo& textRepo);

    // Returns before the notice is visible, as the view is loaded first.
    void Open(const TextKey& detail) const;
    void Open(const TextKey& title, const TextKey& detail) const;

private:
    static Task<> ShowAsync(Handle<RectTransform> root, std::string address, std::string title, std::string detail);

    const Handle<RectTransform> _root;
    const TextRepo& _textRepo;
};

}
