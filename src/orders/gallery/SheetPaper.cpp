#include "orders/gallery/SheetPaper.h"

#include "engine/data/Describe.h"
#include "engine/physics/BoxCollider.h"
#include "engine/scene/Transform.h"

using namespace Engine;

void SheetPaper::Describe(Class<SheetPaper>& type) {
    type.Field("foot", &SheetPaper::m_Foot).Needed().Field("stretched", &SheetPaper::m_Stretched);
}

void SheetPaper::LengthenTo(float y) {
    Transform& foot = m_Foot->GetTransform();
    const float more = foot.GetPosition().y - y;
    if (more <= 0.0f) return;
    foot.SetPosition(foot.GetPosition() - Vector3(0.0f, more, 0.0f));
    for (const auto& picture : m_Stretched) { // each has its origin in its middle
        Transform& transform = picture->GetTransform();
        transform.SetLocalScale(transform.GetLocalScale() +
                                Vector3(0.0f, more / MeasureShown(*picture).Size().y, 0.0f));
        transform.SetPosition(transform.GetPosition() - Vector3(0.0f, more / 2, 0.0f));
    }
}
