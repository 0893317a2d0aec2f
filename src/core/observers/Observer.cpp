/*
 * Signs the component up with each listed subject that exists; empty entries in the list are
 * passed over.
 */
#include "core/observers/Observer.h"

#include "core/observers/Subject.h"
#include "engine/data/Describe.h"

void Observer::Describe(Engine::Class<Observer>& type) {
    type.Field("subjectsList", &Observer::m_SubjectsList);
}

void Observer::RegisterSubjectsList() {
    for (const auto& subject : m_SubjectsList)
        if (subject) subject->RegisterObserver(*this);
}
