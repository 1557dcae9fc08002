// An old photograph.
vec4 shaded() {
    vec4 color = color_at(v_uv);
    return vec4(vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11))), color.a);
}
