#include "engine/data/Template.h"

#include "engine/data/SceneFile.h"

namespace Engine {

const ResourceKind Template::Kind = {
    "template", {".template"}, [](const std::string& file) -> std::shared_ptr<Resource> {
        auto root = SceneFile::ReadTemplate(file);
        return root ? std::make_shared<Template>(std::move(root)) : nullptr;
    }};

} // namespace Engine
