#include "techniques/slush/SlushLineController.h"

#include "engine/data/Describe.h"
#include "engine/data/Template.h"
#include "engine/scene/Transform.h"
#include "techniques/slush/SlushLineMovementController.h"

using namespace Engine;

void SlushLineController::Describe(Class<SlushLineController>& type) {
    type.Base<SubjectObserver>();
    type.Field("lineTemplate", &SlushLineController::m_LineTemplate).Needed();
    type.Field("linePoints", &SlushLineController::m_LinePoints).Needed();
    type.Field("movingLineParent", &SlushLineController::m_MovingLineParent).Needed();
    type.Field("lineWidth", &SlushLineController::m_LineWidth).Field("lineTime", &SlushLineController::m_LineTime);
}

std::vector<Vector3> SlushLineController::GetLinePositions() const {
    std::vector<Vector3> positions;
    for (const auto& point : m_LinePoints)
        positions.push_back(point->GetPosition());
    return positions;
}

void SlushLineController::StartLine() {
    if (m_ActiveLine) return;
    m_ActiveLine = m_LineTemplate->Make(m_MovingLineParent.Get()).GetComponent<SlushLineMovementController>();
    m_ActiveLine->RegisterObserver(*this);
    m_ActiveLine->Initialize(GetLinePositions(), m_SlushColor, m_LineWidth, m_LineTime);
    m_ActiveLine->StartSlush();
}

void SlushLineController::StopLine(bool restart) {
    if (!m_ActiveLine) return;
    std::exchange(m_ActiveLine, nullptr)->StopSlush();
    if (restart) StartLine();
}

void SlushLineController::OnNotify(ISubject& subject, const Value& args) {
    SubjectObserver::OnNotify(subject, args);
    if (const auto* event = args.Get<SlushLineMovementController::eSlushLineMovementEvent>())
        NotifyObservers(eLineEvent(*event));
}
