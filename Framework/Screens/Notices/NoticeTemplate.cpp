/*
 * Loads a notice's template in the background from construction on, and makes a copy of it under
 * the given root on request.
 */
#include "Framework/Screens/Notices/NoticeTemplate.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Objects/Templates.h"

namespace Nimb::Framework {

NoticeTemplate::NoticeTemplate(std::string address, const DebugLogger& logger)
    : _address(std::move(address)),
      _logger(logger),
      _loading(AssetCatalog::Instance().LoadAsync<SceneObject>(_address)) {}

SceneObject* NoticeTemplate::ShowObject(RectTransform& root) const {
    // A load that failed and one still under way end alike: an error is logged and the caller gets
    // null.
    if (_loading.Status() == TaskStatus::Succeeded) {
        return &Templates::Instantiate(*_loading.GetResult(), &root, root.Owner().GetScene().GetContainer());
    }
    _logger.Error("프리팹이 아직 로드되지 않았습니다: " + _address);
    return nullptr;
}

}
