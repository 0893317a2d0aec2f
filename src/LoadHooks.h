#pragma once
// What has to exist before or right after the first scene, without any scene asking for it.
// Each folder says in a function of its own what to do; the order stands here.

void RunHooksBeforeFirstScene();
void RunHooksAfterFirstScene();
